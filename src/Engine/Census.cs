namespace Gildrun.Engine;

/// <summary>How much is alive on the stage. Two that are taken at the same place and differ have found a leak.</summary>
public readonly record struct Census(int Components, int Routines, int Waits, int Tweens, int Observers)
{
    public static Census Take() => new(
        SceneObject.FindAll<Component>(includeHidden: true).Count, Routine.Running, Later.Waiting, Tween.Playing, Messages.Observers);
}
