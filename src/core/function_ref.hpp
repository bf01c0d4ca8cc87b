/// A function that is only called, never kept: a reference to any function object. What takes one is compiled once for all callers.
#pragma once

namespace qrai {

template <class Signature> class FunctionRef;
template <class Result, class... Args> class FunctionRef<Result(Args...)> {
public:
    template <class F>
    FunctionRef(const F& f)
        : object(&f), call([](const void* object, Args... args) -> Result { return (*static_cast<const F*>(object))(args...); })
    {
    }
    Result operator()(Args... args) const { return call(object, args...); }

private:
    const void* object;
    Result (*call)(const void*, Args...);
};

}  // namespace qrai
