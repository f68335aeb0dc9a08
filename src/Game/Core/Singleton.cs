namespace Gildrun.Core;

/// <summary>A <see cref="SingletonObject{T}"/> that is asked for by a property, and says what it is in its object's name.</summary>
public abstract class Singleton<T> : SingletonObject<T> where T : Singleton<T>, new()
{
    static readonly string s_ObjectName = $"{typeof(T).FullName} (Singleton)";

    public static T Instance => getInstance(s_ObjectName);
}
