using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

// What is only seen: the view, and what bursts on the board.
public sealed partial class BouncewickGameController
{
    const int EffectBin = 20, BurstBin = 2;

    /// <summary>The sizes of the view before a play and in it, which stand to one another as these do.</summary>
    const float ReadyZoom = 4, BattleZoom = 7.85f;

    public Template? hitEffect, fallEffect, burstEffect;

    /// <summary>The part of the world that a play needs to show: the board, and the hero below it.</summary>
    [Child] SceneObject m_UpperLeft = null!;
    [Child] SceneObject m_LowerRight = null!;

    float m_Zoom = ReadyZoom;

    /// <summary>Has the view fill a control of that size.</summary>
    public Picture FitView(Vector2 size)
    {
        gameCamera.Size = size;
        ShowZoom(m_Zoom);
        return gameCamera.Picture;
    }

    public void ShowHit(Vector2 place) => Burst(hitEffect, place);

    public void ShowFall(Vector2 place, EnemyRank rank)
    {
        Burst(fallEffect, place);
        SoundConfig.getInstance().PlaySoundEnemyDie();
        if (rank != EnemyRank.Mob) ShakeCam();
    }

    public void ShowBurst(Vector2 place) => Burst(burstEffect, place);

    void PoolEffects()
    {
        GamePrefabManager.getInstance().LoadDamageNumbers(EffectBin * 2);
        GamePrefabManager.CreateRecyleBin(hitEffect, EffectBin);
        GamePrefabManager.CreateRecyleBin(fallEffect, EffectBin);
        GamePrefabManager.CreateRecyleBin(burstEffect, BurstBin);
    }

    void Burst(Template? effect, Vector2 place)
    {
        const float Seconds = 1;
        TrashMan.despawnAfterDelay(TrashMan.spawn(effect, place, parent: bulletGroup), Seconds);
    }

    void ZoomTo(float zoom)
    {
        const float ZoomSeconds = 1;
        Tween.Value(m_Zoom, zoom, ZoomSeconds, ShowZoom).OwnedBy(Object);
    }

    void ShowZoom(float zoom)
    {
        m_Zoom = zoom;
        var size = Vector2.Abs(m_UpperLeft.LocalPosition - m_LowerRight.LocalPosition);
        gameCamera.HalfHeight = MathF.Max(size.Y, size.X / gameCamera.Aspect) / 2 * zoom / BattleZoom;
    }
}
