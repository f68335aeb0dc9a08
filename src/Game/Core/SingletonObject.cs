namespace Gildrun.Core;

/// <summary>A service on an object of its own that is made on first use and outlives scenes. A second one destroys its object.</summary>
public abstract class SingletonObject<T> : Component where T : SingletonObject<T>, new()
{
    // Needs no reset: ending the game destroys the object, and a destroyed one counts as none.
    static T? s_Instance;

    public static bool HasInstance => s_Instance != null;

    public static T getInstance() => getInstance(typeof(T).Name);

    protected static T getInstance(string objectName) => s_Instance != null ? s_Instance : new SceneObject(objectName).Add<T>();

    protected override void OnCreate()
    {
        if (HasInstance)
        {
            Object.DestroyNow();
            return;
        }

        s_Instance = (T)this;
        Object.KeepAcrossScenes();
        OnInit();
    }

    /// <summary>The place to set the service up: unlike the creation hook, it never runs for a duplicate.</summary>
    protected virtual void OnInit() { }
}
