/*
 * Wobbles its sign whenever something on the Bullet layer enters its trigger, and shows or hides
 * its background once, at creation. It keeps no health, so hits do not bring it down; DoBoom hides
 * it.
 */
namespace Gildrun.Battle.Field;

/// <summary>A sign that wobbles when the hero shoots at it.</summary>
public sealed class ShootableSignal : Component
{
    const float WobbleDegrees = 14, WobbleSeconds = 0.4f;

    public bool SHOW_BG = true;

    [Child] SceneObject m_SprBG = null!;
    [Child] SceneObject m_Sign = null!;

    public void DoHitted() => m_Sign.Wobble(WobbleDegrees, WobbleSeconds);

    public void DoBoom() => Object.Hide();

    protected override void OnCreate() => m_SprBG.SetActive(SHOW_BG);

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Layer == Layer.Bullet) DoHitted();
    }
}
