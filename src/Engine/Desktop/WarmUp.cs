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

    /// <summary>Goes through the assemblies in their order. None of their code runs, not even a static constructor.</summary>
    public static void Begin(IEnumerable<Assembly> assemblies)
    {
        if (Environment.ProcessorCount < LeastCores) return;
        new Thread(() => Log.Guard("Compiling ahead", Compile, assemblies)) { Name = nameof(WarmUp), IsBackground = true }.Start();
    }

    internal static void Compile(Type type)
    {
        if (type.ContainsGenericParameters) return;
        var arguments = Array.ConvertAll(type.GenericTypeArguments, argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).Where(HasCode))
        {
            // A virtual method is passed over unless it has an entry point already.
            method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
        }

        // A generic class has code only as someone's base, with its arguments filled in.
        if (type.BaseType is { IsGenericType: true } shared) Compile(shared);
    }

    static void Compile(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes())) Compile(type);
    }

    static bool HasCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;
}
