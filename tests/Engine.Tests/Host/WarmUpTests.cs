using System.Runtime;

namespace Gildrun.Tests.Host;

public class WarmUpTests
{
    static int s_Initialised;

    [Fact]
    public void MethodsAreCompiledButNoStaticInitialiserRunsOffTheMainThread()
    {
        WarmUp.Compile(typeof(WithConstructor));
        WarmUp.Compile(typeof(WithField));
        Assert.Equal(0, s_Initialised);

        object counted = new WithField();
        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        counted.GetHashCode();
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
        Assert.Equal(1, s_Initialised);
    }

    [Fact]
    public void GenericCodeIsCompiledForTheArgumentsThatItsCallersGive()
    {
        WarmUp.Compile(typeof(CallsGenerics));
        WarmUp.CompileGenericCallees([typeof(CallsGenerics)]);

        long before = JitInfo.GetCompiledMethodCount(currentThread: true);
        CallsGenerics.Call(2);
        Assert.Equal(before, JitInfo.GetCompiledMethodCount(currentThread: true));
    }

    static class CallsGenerics
    {
        // The jump table and the long number are instructions of unusual lengths.
        public static long Call(int way) => way switch { 0 => 7, 1 => long.MaxValue, 2 => Outer(9L), _ => 0 };

        static T Outer<T>(T value) => Inner(value);

        static T Inner<T>(T value) => value;
    }

    sealed class WithField
    {
        static readonly int s_Number = ++s_Initialised;

        public override int GetHashCode() => s_Number;
    }

    static class WithConstructor
    {
        static WithConstructor() => s_Initialised++;

        public static int Read() => s_Initialised;
    }
}
