using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// What happens to the whole field at once: bombs, magnets, and the clearing up after a fight.
public abstract partial class InGameBase
{
    const float BombKill = 10000, ForcedKill = 1000, BombShareOfHealth = 0.1f;
    const float FlashFadeSeconds = 0.1f, BombFlashSeconds = 0.1f;

    Tween? flashingSequence;

    /// <summary>Kills the mobs in view, and takes a tenth of their health from elites and bosses.</summary>
    public virtual void UseBomb() => Blast(hurtsBosses: true);

    public virtual void UseBombWhenRevive() => Blast(hurtsBosses: false);

    /// <summary>Whether a bomb would strike anybody in view.</summary>
    public bool HasBombTarget()
    {
        foreach (var enemy in m_ListEnemies)
        {
            if (FeelsBombs(enemy) && m_CameraController.CheckPointInsideCamera(enemy.Position)) return true;
        }
        return false;
    }

    public virtual void ForceKillAllZombies() => ForEachEnemy(enemy => enemy.DoDie(ForcedKill, DamType.Bullet, true));

    /// <summary>Kills mobs and elites, wherever they are.</summary>
    public virtual void ForceKillAllMob() => ForEachEnemy(enemy =>
    {
        if (FeelsBombs(enemy) && enemy.m_ZombieData.m_EnemyRank != EnemyRank.Boss) enemy.DoDie(BombKill, DamType.Bullet, true);
    });

    public virtual void ForceDisableAllPoison() => EndEach(SceneObject.FindAll<E_PoisonousSmoke>(), cloud => cloud.EndPoison());

    public virtual void ForceDisableAllEnemyProjectile() => EndEach(SceneObject.FindAll<EnemyProjectile>(), shot => shot.ForceEnd());

    public virtual void ForceDisableAllTrap() => EndEach([.. m_ListTraps], trap => trap.EndTrap());

    public virtual void UseMagnet() => Attract(withSound: true, ItemDropType.Exp);

    public virtual void UseGoldMagnet() => Attract(withSound: true, ItemDropType.Exp, ItemDropType.Gold);

    public virtual void GetAllGold() => Attract(withSound: false, ItemDropType.Gold);

    public virtual void GetAllEventToken() => Attract(withSound: false, ItemDropType.SeasonEventToken);

    /// <summary>Takes every drop away, unpaid.</summary>
    public virtual void ClearAllMapItems()
    {
        EndEach([.. m_ListItemDrops], drop => drop.DoAnimCollected());
        m_ListItemDrops.Clear();
        m_ExpDropCount = 0;
        m_EXPValueDropped = 0;

        // The help that lay there need not be picked up any more before more of it comes.
        RunData.m_CanSpawnEmergencyHP = RunData.m_CanSpawnEmergencyBomb = RunData.m_CanSpawnEmergencyMagnet = true;
    }

    /// <summary>Turns the view white for so many seconds. It passes in real time, so that no pause leaves it standing.</summary>
    public void DoFlashScreen(float time)
    {
        var flash = mainGameUI.m_FlashScreen;
        flashingSequence?.Kill();
        flash.Opacity = 0;
        flashingSequence = Tween.Sequence(flash.Object)
            .Append(flash.FadeTo(1, FlashFadeSeconds))
            .Pause(time)
            .Append(flash.FadeTo(0, FlashFadeSeconds))
            .InRealTime();
    }

    static bool FeelsBombs(EnemyController enemy) => enemy.IS_ALIVE && enemy.m_ZombieData.m_CanBeDamagedByBomb;

    // Over a copy, because what ends leaves its set, and may take others with it.
    static void EndEach<T>(List<T> things, Action<T> end) where T : Component
    {
        foreach (var thing in things)
        {
            if (thing != null && thing.Object.Active) end(thing);
        }
    }

    void ForEachEnemy(Action<EnemyController> act) => EndEach([.. m_ListEnemies], act);

    void Blast(bool hurtsBosses)
    {
        DoFlashScreen(BombFlashSeconds);
        InGameManager.ShakeCamBig();
        SoundConfig.getInstance().PlaySoundBoom();
        OneShot.Play(Template.Load(DropFolder + "BombBlast"), m_Hero.Position);
        int blast = Manager.GenDamInstanceID();
        ForEachEnemy(enemy =>
        {
            if (!FeelsBombs(enemy) || !hurtsBosses && enemy.m_ZombieData.m_EnemyRank == EnemyRank.Boss) return;
            if (!enemy.IsMob) enemy.DoHitted(new DamModel { m_Dam = enemy.m_ZombieData.m_HP * BombShareOfHealth, m_InstanceID = blast });
            else if (m_CameraController.CheckPointInsideCamera(enemy.Position)) enemy.DoDie(BombKill, DamType.Bullet, true);
        });
    }

    protected void Attract(bool withSound, params ReadOnlySpan<ItemDropType> kinds)
    {
        InGameManager.Hero?.DoMagnetFX();
        if (withSound) SoundConfig.getInstance().PlaySoundMagnet();
        foreach (var drop in m_ListItemDrops)
        {
            if (kinds.Contains(drop.m_ItemDropType)) drop.DoStartCollected();
        }
    }
}
