namespace Gildrun.Battle.Characters;

/// <summary>Something that bites out of the ground.</summary>
public sealed class JawsSpawn : Component
{
    const float Delay = 0.01f;

    [Child] SceneObject m_JawObject = null!;

    /// <summary>Bites in the next frame, when whoever made it has put it in its place.</summary>
    public void StartAction() => After(nameof(StartAnim), Delay, StartAnim);

    public void StartAnim() => m_JawObject.Replay();
}
