using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

// The bosses of a fight, who share one bar.
public abstract partial class InGameBase
{
    const float GraceAfterIntro = 1.25f;
    const float SlowMotionSeconds = 0.5f;

    public readonly List<EnemyController> m_Bosses = [];

    public float m_TotalCurrentBossHP { get; private set; }
    public float m_TotalMaxBossHP { get; private set; }

    /// <summary>The waves of elites and bosses that were won without a fight.</summary>
    public int WavesPassedOver { get; private set; }

    /// <summary>How much of the fight against the bosses is left, as a share.</summary>
    public virtual float BossFightLeft => GetBossHPRatio();

    float BossHealthLeft => m_TotalMaxBossHP > 0 ? m_TotalCurrentBossHP / m_TotalMaxBossHP : 0;

    public float GetBossHPRatio() => m_IsFightingBoss ? BossHealthLeft : 0;

    /// <summary>A player must not be stuck at a wave whose enemies are missing; the tools count it as a failure.</summary>
    public void PassOver(string wave)
    {
        WavesPassedOver++;
        Log.Warning($"{wave} could place nobody, and is passed over");
    }

    public void AddBoss(EnemyController boss)
    {
        if (m_Bosses.Contains(boss)) return;
        m_Bosses.Add(boss);
        mainGameUI.NameBoss((m_Bosses.Find(one => one.IS_BOSS_WAVE) ?? m_Bosses[0]).m_ZombieData);
        RefreshHPBoss();
    }

    /// <summary>Reckons the bar anew, as when a boss has risen again.</summary>
    public void RefreshHPBoss()
    {
        m_TotalCurrentBossHP = m_TotalMaxBossHP = 0;
        foreach (var boss in m_Bosses)
        {
            m_TotalCurrentBossHP += boss.m_HP;
            m_TotalMaxBossHP += boss.m_HP_Original;
        }
        ShowBossHealth(BossHealthLeft);
    }

    public virtual void ClearBoss()
    {
        m_Bosses.Clear();
        m_TotalCurrentBossHP = m_TotalMaxBossHP = 0;
        mainGameUI.ShowBossBar(false);
    }

    public virtual void ShowBossesHPBar() => mainGameUI.ShowBossBar(true);

    /// <summary>A boss has lost so much health; a negative amount heals.</summary>
    public virtual void OnBossHPUpdated(float dmg)
    {
        m_TotalCurrentBossHP -= dmg;
        ShowBossHealth(BossHealthLeft);
        if (BossHealthLeft <= Tuning.CF_BOMB_BOSS_BLESSING_REQUIRE) EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb_Boss);
    }

    public virtual void ToFightBossMode()
    {
        m_IsFightingBoss = true;
        IngameNotificationCenter.DefaultCenter.PostNotification(NotificationKey.OnEnterBossFight);
        if (RunData.Rules.RoundsClockAtBoss) RoundingTimer(SecondsPerMinute);
    }

    /// <summary>For an intro that has paused the battle: it goes on, and the hero is left alone for a moment.</summary>
    public void OnBossIntroFinish()
    {
        InGameManager.ResumeGame();
        m_Hero.m_ZombieTargetAttack.CAN_ATTACK = false;
        After(nameof(BossIntroFinish), GraceAfterIntro, BossIntroFinish);
    }

    /// <summary>Lets a slow motion last a moment longer, by the real clock.</summary>
    public static IEnumerator<Wait> ISlowMotionEnd()
    {
        yield return Wait.RealSeconds(SlowMotionSeconds);
        InGameManager.DoSlowMotionEnd();
    }

    protected virtual void ShowBossHealth(float share) => mainGameUI.ShowBossHealth(share);

    void BossIntroFinish() => m_Hero.m_ZombieTargetAttack.CAN_ATTACK = m_Hero is { m_CanControl: true, IS_IMMORTAL: false };
}
