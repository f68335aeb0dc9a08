using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>The wave that ends a round: it fences the hero in with the bosses until they are dead.</summary>
public sealed class BossWaveController : EnemyWaveController
{
    /// <summary>Without a fight the round just ends when the time has come.</summary>
    bool HasFight => !m_CurZone.m_ZoneData.IS_SKIP_BOSS_WAVE && !GameDataManager.getInstance().IsDefense;

    public override void StartWave()
    {
        if (!HasFight)
        {
            FinishWave();
            return;
        }

        Begin();
        BossFight.RaiseFence(m_CurZone.m_MapController);
        BossFight.Open();
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Magnet_Boss);
        Battle?.ShowBossesHPBar();
        BeginSpawn();
    }

    protected override void ShowWarning()
    {
        var groups = m_EnemyWaveData.m_ListSubwaveData.SelectMany(subwave => subwave.m_ListGroupData).ToList();
        if (HasFight) BossFight.Announce(groups is [var only] ? only.m_BossClass : BossNameCode.None);
    }

    protected override void OnFinished()
    {
        Battle?.ClearBoss();
        if (HasFight)
        {
            var run = GameDataManager.getInstance();
            BossFight.ClearUp();
            BossFight.LiftFence(m_CurZone.m_MapController);
            run.m_TimeBossFought.Add(Clock.Time - run.m_TimeBossAppear);
        }
        m_CurZone.OnFinishBossWave();
    }
}
