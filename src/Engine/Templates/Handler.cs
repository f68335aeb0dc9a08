using System.Reflection;

namespace Gildrun.Engine;

/// <summary>A template's tie from an event to a public method. Without arguments of its own the method gets the event's.</summary>
sealed record Handler(Member Event, Component Target, MethodInfo Method, object?[]? Arguments)
{
    static readonly MethodInfo s_Pass = typeof(Handler).GetMethod(nameof(Pass), BindingFlags.Instance | BindingFlags.NonPublic)!;

    public void TieTo(Component source)
    {
        (source.Handlers ??= []).Add(this);
        Event.Set(source, Event.Type == typeof(Action)
            ? new Action(() => Call(Arguments ?? []))
            : s_Pass.MakeGenericMethod(Event.Type.GenericTypeArguments).CreateDelegate(Event.Type, this));
    }

    void Pass<T>(T value) => Call(Arguments ?? [value]);

    void Call(object?[] arguments) =>
        (Method.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, arguments, null) as Task)?.Forget(Method.Name);
}
