/*
 * Throws a pooled cartridge and fades it: SpawnCartouche takes one, ThrownCartouche sets it
 * moving, and OnFrame returns it to the pool once it is invisible.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>A spent cartridge, which tumbles up and backwards out of a gun and fades.</summary>
public sealed class CartoucheController : Component
{
    const float FadeSeconds = 3;

    [Child] Body m_RigidBody = null!;
    [Child] Drawable m_Sprite = null!;

    public static CartoucheController? SpawnCartouche(Template? template, Vector2 position, MoveDirect fireDirect)
    {
        GamePrefabManager.CreateRecyleBin(template, 0);
        var cartridge = TrashMan.spawn<CartoucheController>(template, position);
        cartridge?.ThrownCartouche(fireDirect);
        return cartridge;
    }

    protected override void OnFrame()
    {
        m_Sprite.Opacity -= Clock.Delta / FadeSeconds;
        if (m_Sprite.Opacity <= 0) TrashMan.despawn(Object);
    }

    void ThrownCartouche(MoveDirect fireDirect)
    {
        // A reused cartridge was faded out by its last flight; without this, OnFrame would despawn
        // it at once.
        m_Sprite.Opacity = 1;
        // The last factor scales both axes, so the upward speed lies between 3 × 2.5 = 7.5 and 3.5
        // × 3 = 10.5.
        m_RigidBody.Velocity = new Vector2(-(int)fireDirect * Dice.Range(1f, 1.5f), Dice.Range(3f, 3.5f)) * Dice.Range(2.5f, 3f);
        m_RigidBody.Spin = Dice.Range(240, 360);
    }
}
