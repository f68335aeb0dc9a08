/*
 * Gives the battle scene the calls by which enemies, bullets and waves report to it, with the
 * clock and boss state that they share. Enemies, bosses and bullets enter lists here, and a death
 * is passed on through OnKillEnemy, to which LoadHero connects the hero. The virtual methods with
 * empty bodies do nothing until a kind of battle overrides them.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Enemies.Bullets;

namespace Gildrun.Battle.Run;

// What missions, waves, enemies and screens tell the scene.
public abstract partial class InGameBase
{
    public readonly List<EnemyController> m_Bosses = [];
    public float m_TotalCurrentBossHP, m_TotalMaxBossHP;
    public float m_Timer, m_TotalMapTime = 600;

    public event Action<EnemyController>? OnKillEnemy;

    public float GetTimer() => m_Timer;
    public float GetTotalMapTime() => m_TotalMapTime;
    /// <summary>
    /// Time past the end counts as none left: with 600 in all and the timer at 650 this is 0, not
    /// -50.
    /// </summary>
    public float GetLevelTimeRemaining() => MathF.Max(0, m_TotalMapTime - m_Timer);
    public void SetTimer(float time) => m_Timer = time;
    public void SetTotalMapTime(float time) => m_TotalMapTime = time;
    public void RunTimeOut(int duration) { }
    public void DoTimeOut() { }
    public void TrackMinute(int seconds) { }
    public void PauseGame() { }
    public void ResumeGame(float timeWait) => InGameManager.IS_PAUSE = false;
    public virtual void ShowSettings() { }
    public virtual void ShowUIInGame() { }
    public void AddBoss(EnemyController boss) => m_Bosses.Add(boss);
    /// <summary>
    /// Empties the list only; the two HP totals keep their values.
    /// </summary>
    public virtual void ClearBoss() => m_Bosses.Clear();
    public virtual void ShowBossesHPBar() { }
    /// <summary>
    /// The total is one sum for all bosses, so the ratio falls for the group: of 1200, a loss of
    /// 300 leaves 0.75.
    /// </summary>
    public virtual void OnBossHPUpdated(float dmg) => m_TotalCurrentBossHP -= dmg;
    /// <summary>
    /// Without a maximum the ratio is 0, as a float division by zero would give NaN or infinity
    /// instead of an error.
    /// </summary>
    public float GetBossHPRatio() => m_TotalMaxBossHP > 0 ? m_TotalCurrentBossHP / m_TotalMaxBossHP : 0;
    public virtual void ToFightBossMode() => m_IsFightingBoss = true;
    public void OnBossIntroFinish() { }
    public void SetBlackout() { }
    public void DoScarecrowPoisonOn(bool force = false) { }
    public void DoScarecrowPoisonOff(bool force = false) { }
    public void OnEndTrialOfferSession() { }
    public virtual void OnEnemyAppear(EnemyController enemy) => m_ListEnemies.Add(enemy);
    /// <summary>
    /// Does not take the enemy out of m_ListEnemies. An override has to call this one if the hero
    /// is still to hear of the kill.
    /// </summary>
    public virtual void OnEnemyDie(EnemyController enemy) => OnKillEnemy?.Invoke(enemy);
    public void OnEnemyBulletSpawned(E_BulletController bullet) => m_ListEnemyBullet.Add(bullet);
    public void OnEnemyBulletEnd(E_BulletController bullet) => m_ListEnemyBullet.Remove(bullet);
    public void ClearEnemyBullets() { }
    public Vector2 NormalizePosDrop(Vector2 position) => position;
    public void CollectEXPItem(float expValue) { }
    public void SetHeroHPStart(float value, int round) { }
    public void SetValueProgressBar(float value) { }
    public void SetProgressBarStatus(int completed) { }
    public virtual void UpdateWaveInfo(string waveInfo) { }
    public virtual void DropEXPAtStart(Vector2 dropPos, int dropAmount) { }
    public virtual void DropGoldChestAtStart(Vector2 dropPos) { }
    public virtual void OntoNextRound() { }
    public virtual void OnNextRound() { }
    public virtual void OnHeroDie(HeroController hero) { }
    public virtual void DoMissionFail() { }
    public virtual void StopHeroSkill() { }
    public virtual void DoStopStageProgress() { }
    public virtual bool DoRoomComplete(float timeComplete) => false;
}
