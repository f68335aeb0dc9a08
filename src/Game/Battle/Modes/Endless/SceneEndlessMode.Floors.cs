/*
 * Handles what enemies leave on an endless floor and the scene's share of the change of floors.
 * The mission's passage routine calls in a fixed order: CoverFloor, OntoNextRound to clear,
 * OnNextRound to lay the new map, UncoverFloor, and RegainControl to give the hero back. Between
 * clearing and laying, the mission raises its round number, on which the floor texts and the
 * choice of map depend. IsChestComing holds this passage back while a chest is still flying to the
 * hero.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

// What the fallen leave, the gems, and the way from floor to floor.
public sealed partial class SceneEndlessMode
{
    static readonly Color s_GemWords = Color.Parse("#ffe27a");

    /// <summary>A boss's chest is on its way to the hero, and would be lost with the floor.</summary>
    public bool IsChestComing =>
        !IS_ENDED_GAME && m_ListItemDrops.Any(static drop => drop is { IsCalled: true, m_ItemDropType: ItemDropType.Chest });

    public override void OnEnemyDie(EnemyController enemy)
    {
        base.OnEnemyDie(enemy);
        if (enemy.m_NotFromGroup) return;

        // The order decides: the thief is asked for first and leaves his gem whatever his rank. In
        // a boss wave anyone who is not a mob counts as a boss; elsewhere he leaves an elite's
        // chest, and mobs go to the experience drop.
        if (enemy is E_EndlessBuffHolder thief) SpawnEndlessGem(thief.m_EndlessGemType, enemy.Position);
        else if (enemy.m_ZombieData.IsBoss() || (enemy.IS_BOSS_WAVE && !enemy.IsMob)) DropBossLoot(enemy);
        else if (!enemy.IsMob) DoDropChestEliteBossDie(enemy);
        else DoDropEXPEnemyDie(enemy);
    }

    /// <summary>For testers: wins the floor here and now.</summary>
    public void SkipRound() => Mission.SkipToNextRound();

    public void ShowFloorWon() => m_EndlessPanel.ShowFloorWon(FloorNumber);

    public void CoverFloor()
    {
        SoundConfig.getInstance().PlaySoundNextFloor();
        // The round number has not risen yet, so both values look one ahead: with currentRound 3
        // the next is 4, and (4 + 1) % 5 is 0, a boss floor.
        m_TransitionCanvas.Cover(FloorNumber + 1, MissionEndlessController.IsOfBosses(Mission.currentRound + 1));
    }

    public void UncoverFloor() => m_TransitionCanvas.Lift();

    /// <summary>Clears the old floor, with all that was pooled for it.</summary>
    public void OntoNextRound()
    {
        StopHeroSkill();
        ForceDisableAllPoison();
        ForceDisableAllTrap();
        ClearEnemyBullets();
        ForceKillAllZombies();
        ForceDisableAllEnemyProjectile();
        ClearBoss();
        foreach (var body in SceneObject.FindAll<EnemyController>()) TrashMan.despawn(body.Object);
        ClearAllMapItems();

        // The bins are emptied only after the bodies are despawned, since whatever returned later
        // would be kept for the next floor.
        TrashMan.RemoveEnemyControllerRecycleBin();
        TrashMan.RemoveRecycleBinOfComponentType(nameof(EnemyProjectile));
        TrashMan.RemoveRecycleBinOfComponentType(nameof(E_PoisonousSmoke));
        TrashMan.RemoveRecycleBinOfComponentType(nameof(MapProp));
        GamePrefabManager.getInstance().ClearPrefabEnemy();
        m_Hero.StopControl();
    }

    /// <summary>Lays the new floor. If there is none, the old one is fought over once more.</summary>
    public void OnNextRound()
    {
        GamePrefabManager.getInstance().LoadPrefabs();
        // A failed draw leaves the map fields of RunData untouched, so PickSpecific lays the map
        // just played again.
        if (!Mission.PickRandom()) Mission.PickSpecific();
        TakeFloor();
        PreloadParty();
        m_EndlessPanel.UpdateTextNextRound(FloorNumber);
        m_Hero.Position = PlaceByTower;
        // Moved along with him, or a later respawn would use a place chosen for the old floor.
        m_Hero.SetRespawnPos(m_Hero.Position);
        SetBlackout();
        SetupCameraStartMission();
        ShowTimer();
    }

    public void RegainControl()
    {
        // Counterpart of StopControl in OntoNextRound; the mission calls it after the new floor
        // has begun and the transition flags are down.
        m_Hero.m_SkillsController.ReActivateSkill();
        m_Hero.StartControl(resetState: false);
        BattlePets.GatherAround(m_Hero);

        // The window may have been left while the pause could not open.
        if (Platform.InBackground || !Platform.HasFocus) OnClickPause();
    }

    void DropBossLoot(EnemyController boss)
    {
        DropItemOnBossKilled(boss, RewardType.magnet);
        DropItemOnBossKilled(boss, RewardType.health_kit);
        DoDropChestEliteBossDie(boss);
        // Comes after the drops, so that the boss's own chest can be drawn in too.
        if (Tuning.CF_MAGNET_ITEMS_WHEN_KILL_BOSS) GetAllCollectible();
    }

    void GetAllCollectible() =>
        Attract(withSound: true, ItemDropType.Exp, ItemDropType.Gold, ItemDropType.Meat, ItemDropType.Chest);

    void OnCollectEndlessGem(IReadOnlyDictionary<string, object?>? data)
    {
        // Missing data or a number of another type is ignored; a boxed EndlessGemType does not
        // match int, so the sender must cast it.
        if (data?.GetValueOrDefault("gem_type") is not int number) return;
        var gem = (EndlessGemType)number;
        switch (gem)
        {
            case EndlessGemType.ATK: RunData.m_ATK_Gem++; break;
            case EndlessGemType.ATK_Speed: RunData.m_ATK_Speed_Gem++; break;
            case EndlessGemType.CritRate: RunData.m_CritRate_Gem++; break;
            case EndlessGemType.CritDmg: RunData.m_CritDmg_Gem++; break;
            // Leaves before the panel and the floating text, so an unknown gem changes nothing.
            default: return;
        }
        m_EndlessPanel.UpdateGemCountTxt(gem);
        m_EndlessPanel.PulseGem(gem);
        TextEffect.Spawn($"{NameOf(gem)} +", m_Hero.GetTextFXPosition(), s_GemWords);
    }

    /// <summary>
    /// The last arm means CritDmg; OnCollectEndlessGem has turned other values away before it asks
    /// for a name.
    /// </summary>
    static string NameOf(EndlessGemType gem) => Texts.Of(gem switch
    {
        EndlessGemType.ATK => "Endless/gem_atk",
        EndlessGemType.ATK_Speed => "Endless/gem_atk_speed",
        EndlessGemType.CritRate => "Endless/gem_crit_rate",
        _ => "Endless/gem_crit_dmg",
    });
}
