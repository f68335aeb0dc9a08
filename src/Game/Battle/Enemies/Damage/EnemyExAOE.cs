using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>The burst of fire or ice that an enemy leaves where it dies: it strikes once, a moment later.</summary>
public sealed class EnemyExAOE : Component
{
    public EnemyController? m_Owner;
    public DamEffectModel m_DmgEffect;
    public float m_Radius = 1;

    public EnemyEXAOETime m_WhenToDmg = EnemyEXAOETime.Custom;

    /// <summary>Seconds from its start to a strike at a time of its own, at most 1. It warns until then.</summary>
    public float m_CustomDmgTime;

    public float m_CustomEndTime = 1;

    [Child] SceneObject? m_Warning = null;
    [Child] SceneObject m_Burst = null!;

    float m_Dam;

    public void StartEffect()
    {
        // By the time that it strikes, its owner may be back in the pool.
        m_Dam = m_Owner?.m_DMGShoot ?? 0;
        Run(IStrike());
    }

    public void Damage()
    {
        var hit = DamModel.Fresh(m_Dam) with { m_DamEffect = m_DmgEffect };
        foreach (var collider in Physics.OverlapCircle(Position, m_Radius, Layer.Hero | Layer.HeroHitBox))
            Victims.Strike(collider, hit, m_Owner);
    }

    public void ForceDestroy()
    {
        if (IsLive) TrashMan.despawn(Object);
    }

    protected override void OnDisable() => m_Owner = null;

    IEnumerator<Wait> IStrike()
    {
        float warning = m_WhenToDmg == EnemyEXAOETime.Custom ? Maths.Clamp01(m_CustomDmgTime) : 0;
        ShowWarning(true);
        if (warning > 0) yield return Wait.Seconds(warning);

        ShowWarning(false);
        if (m_DmgEffect.m_Type == DamEffect.Ice) SoundConfig.getInstance().PlaySoundMysticalArrow();
        if (m_DmgEffect.m_Type == DamEffect.Fire) SoundConfig.getInstance().PlaySoundMagicBallImpact();
        if (m_WhenToDmg != EnemyEXAOETime.End) Damage();
        yield return Wait.Seconds(m_CustomEndTime - warning);

        if (m_WhenToDmg == EnemyEXAOETime.End) Damage();
        ForceDestroy();
    }

    void ShowWarning(bool warning)
    {
        m_Warning?.SetActive(warning);
        m_Burst.SetActive(!warning);
    }
}

/// <summary>When an enemy's blast strikes: as it starts, as it ends, or at a time of its own.</summary>
public enum EnemyEXAOETime { Start, End, Custom }
