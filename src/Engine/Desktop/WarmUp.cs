using System.Reflection;
using System.Runtime.CompilerServices;

namespace Gildrun.Engine;

/// <summary>
/// Has the runtime compile the program on a spare core, so that no frame waits for a method that runs for the first time.
/// </summary>
static class WarmUp
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    // With fewer, it would take its time from the frames.
    const int LeastCores = 3;

    // Calls of calls are many, and ever less likely to run.
    const int DeepestCall = 3;

    // A start has its code from the build, and would only wait for this thread's garbage.
    static readonly TimeSpan s_TimeToStart = TimeSpan.FromSeconds(3);

    static bool s_HasFinished;

    /// <summary>Goes through the assemblies in their order. None of their code runs, not even a static constructor.</summary>
    public static void Begin(IEnumerable<Assembly> assemblies)
    {
        if (Environment.ProcessorCount < LeastCores) return;
        new Thread(AfterStart) { Name = nameof(WarmUp), IsBackground = true }.Start();

        void AfterStart()
        {
            Thread.Sleep(s_TimeToStart);
            Log.Guard("Compiling ahead", Compile, assemblies);
        }
    }

    /// <summary>The same on this thread, once a process.</summary>
    public static void Finish(IEnumerable<Assembly> assemblies)
    {
        if (Interlocked.Exchange(ref s_HasFinished, true)) return;
        Compile(assemblies);
    }

    internal static void Compile(Type type)
    {
        if (type.ContainsGenericParameters) return;
        foreach (var method in MethodsOf(type)) Compile(method);

        // A generic class has code only as someone's base, with its arguments filled in.
        if (type.BaseType is { IsGenericType: true } shared) Compile(shared);
    }

    /// <summary>Generic code is compiled for each set of arguments, and only its callers know which there are.</summary>
    internal static void CompileGenericCallees(IEnumerable<Type> types)
    {
        HashSet<MethodBase> met = [];
        List<MethodBase> callers = [.. types.SelectMany(MethodsOf)];
        for (int depth = 0; depth < DeepestCall; depth++)
        {
            callers = [.. callers.SelectMany(Callees.Of).Where(callee => IsGeneric(callee) && met.Add(callee) && HasCode(callee))];
            callers.ForEach(Compile);
        }
    }

    static void Compile(IEnumerable<Assembly> assemblies)
    {
        List<Type> types = [.. assemblies.SelectMany(assembly => assembly.GetTypes())];
        types.ForEach(Compile);
        CompileGenericCallees(types);
    }

    static void Compile(MethodBase method)
    {
        Type[] arguments = [.. method.DeclaringType!.GenericTypeArguments, .. method.IsGenericMethod ? method.GetGenericArguments() : []];

        // A virtual method is passed over unless it has an entry point already.
        method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(arguments, argument => argument.TypeHandle));
    }

    static IEnumerable<MethodBase> MethodsOf(Type type) =>
        type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).Where(HasCode);

    static bool IsGeneric(MethodBase method) => method.IsGenericMethod || method.DeclaringType is { IsGenericType: true };

    static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;
}
