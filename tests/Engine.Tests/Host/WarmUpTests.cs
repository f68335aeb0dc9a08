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
