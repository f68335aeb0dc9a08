using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Keeping count of what is on the field, and showing it.
public abstract partial class InGameBase
{
    /// <summary>How far inside a wall a drop comes to lie that fell beyond it.</summary>
    const float WallMargin = 0.1f;

    public event Action<EnemyController>? OnKillEnemy;

    public virtual void OnEnemyAppear(EnemyController enemy) => m_ListEnemies.Add(enemy);

    public virtual void OnEnemyDie(EnemyController enemy)
    {
        Forget(enemy);
        RunData.m_KilledEnemiesTotal++;
        switch (enemy.m_ZombieData.m_EnemyRank)
        {
            case EnemyRank.Boss: RunData.m_KilledBossTotal++; break;
            case EnemyRank.Elite: RunData.m_KilledEliteTotal++; break;
            default: RunData.m_KilledMobTotal++; break;
        }
        if (!IS_ENDED_GAME) UpdateEnemiesCount();
        OnKillEnemy?.Invoke(enemy);
    }

    public void OnEnemyBulletSpawned(E_BulletController bullet) => m_ListEnemyBullet.Add(bullet);

    public void OnEnemyBulletEnd(E_BulletController bullet) => m_ListEnemyBullet.Remove(bullet);

    public void ClearEnemyBullets()
    {
        foreach (var bullet in m_ListEnemyBullet.ToArray())
        {
            if (bullet != null) bullet.ForceDestroy();
        }
        m_ListEnemyBullet.Clear();
    }

    /// <summary>The nearest place to a point where the hero can reach a drop.</summary>
    public Vector2 NormalizePosDrop(Vector2 position) =>
        new(Within(position.X, minWallPos.X, maxWallPos.X), Within(position.Y, minWallPos.Y, maxWallPos.Y));

    public void CollectEXPItem(float expValue)
    {
        m_ExpDropCount = Math.Max(0, m_ExpDropCount - 1);
        m_EXPValueDropped = MathF.Max(0, m_EXPValueDropped - expValue);
    }

    /// <summary>Notes the hero's health, in per cent, as a round's boss comes.</summary>
    public void SetHeroHPStart(float value, int round)
    {
        var noted = RunData.hero_hp_start_round;
        if (round < noted.Count) noted[round] = value;
        else noted.Add(value);
    }

    public void SetProgressBarStatus(int completed) => mainGameUI.m_LevelProgressBar.SetProgressSegment(completed);

    public void SetValueProgressBar(float share) => mainGameUI.m_LevelProgressBar.SetValue(share);

    public virtual void DropEXPAtStart(Vector2 dropPos, int dropAmount) { }

    public virtual void DropGoldChestAtStart(Vector2 dropPos) { }

    protected virtual void OnBoxDestroyed(EnemyController box) { }

    protected virtual void OnFenceRemoved(EnemyController fence) { }

    /// <summary>What a broken box holds: first of all what a hero in trouble needs.</summary>
    protected BoxItem GetBoxItem(List<GachaRate<BoxItem>> chances, BoxItem defaultBoxItem)
    {
        var run = RunData;
        bool isCrowded = m_ListEnemies.Count >= GameConfigManager.CF_ENEMY_BOMB_SPAWN_THRESHOLD;
        bool isLittered = m_ExpDropCount >= GameConfigManager.CF_EXP_MAGNET_SPAWN_THRESHOLD;
        if (m_Hero.m_IsLowHP && Helps(ref run.m_CanSpawnEmergencyHP, ref run.m_EmergencyHP, GameConfigManager.CF_MAX_EMERGENCY_HP))
            return BoxItem.Meat;
        if (isCrowded && Helps(ref run.m_CanSpawnEmergencyBomb, ref run.m_EmergencyBomb, GameConfigManager.CF_MAX_EMERGENCY_BOMB))
            return BoxItem.Bomb;
        if (isLittered && Helps(ref run.m_CanSpawnEmergencyMagnet, ref run.m_EmergencyMagnet, GameConfigManager.CF_MAX_EMERGENCY_MAGNET))
            return BoxItem.Magnet;

        return DrawByPercent(chances) ?? (run.m_ListPossibleItems.Count > 0 ? Dice.Pick(run.m_ListPossibleItems) : defaultBoxItem);
    }

    /// <summary>The rates are rising thresholds up to 101, not weights.</summary>
    protected static T? DrawByPercent<T>(List<GachaRate<T>> chances) where T : struct
    {
        float roll = Dice.Range(1f, 101f);
        foreach (var chance in chances)
        {
            if (roll <= chance.rate && chance.rewards.Count > 0) return Dice.Pick(chance.rewards);
        }
        return null;
    }

    /// <summary>Shows the run as it stands, as a resumed one needs it.</summary>
    protected void UpdateCounters()
    {
        UpdateEnemiesCount();
        UpdateEXP();
        UpdateHeroLevelInGame();
        mainGameUI.UpdateCoinCollected(RunData.m_CoinCollected);
        mainGameUI.UpdateEventTokenCollected(RunData._EventItemCollected);
        ShowTimer();
    }

    void UpdateEnemiesCount() => mainGameUI.ShowKills(m_KilledEnemies);

    void UpdateEXP() => mainGameUI.m_PrgEXP.SetValue(RunData.isMaxLevel ? 1 : RunData.CalcEXPPercent(), RunData.isMaxLevel);

    void UpdateHeroLevelInGame() => mainGameUI.ShowLevel(RunData.m_Level, RunData.isMaxLevel);

    void Forget(EnemyController enemy) => m_ListEnemies.Remove(enemy);

    void HearBoxDestroyed(EnemyController box)
    {
        Forget(box);
        OnBoxDestroyed(box);
    }

    void HearFenceRemoved(EnemyController fence)
    {
        Forget(fence);
        OnFenceRemoved(fence);
    }

    /// <summary>Gives one help of a kind, and no other until that one has been picked up.</summary>
    static bool Helps(ref bool isOpen, ref int given, int most)
    {
        if (!isOpen || given >= most) return false;
        isOpen = false;
        given++;
        return true;
    }

    static float Within(float place, float min, float max)
    {
        if (min >= max) return place;
        return place < min ? min + WallMargin : place > max ? max - WallMargin : place;
    }
}
