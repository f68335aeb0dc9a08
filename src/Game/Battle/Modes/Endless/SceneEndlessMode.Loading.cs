/*
 * Puts a floor, the party and the tower into the scene. LoadMap runs first: it creates the mission
 * controller, picks a map, takes it over, places the heroes and then the tower, and a failed step
 * makes it return false. For a saved run, RestoreField brings back perks, time and drops,
 * RestoreHealth brings back health and the tower's gems, and ContinueRounds sets the rounds going.
 * BeginsFloor decides in several of these whether a fresh floor is begun or an interrupted one
 * resumed.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.Battle.Modes;

// Bringing floor, party and tower onto the field, for a new run or a saved one.
public sealed partial class SceneEndlessMode
{
    const float NearestToTower = 2, FarthestFromTower = 3;

    EndlessTower? m_EndlessTower;

    /// <summary>The saved run was left between two floors, and goes on with the later one.</summary>
    bool BeginsFloor => !playContinue || RunData.m_NextRoundEndless > 0;

    /// <summary>A step away from the tower, which stands in the middle.</summary>
    static Vector2 PlaceByTower => Dice.Direction * Dice.Range(NearestToTower, FarthestFromTower);

    protected override bool LoadMap()
    {
        // Must come first, as Mission is only a cast of this field.
        m_MissionController = new SceneObject("Endless", m_MapParent).Add<MissionEndlessController>();
        // A new run starts at round 0. A saved one takes the later of two numbers: with current
        // round 4 and next round 5 it prepares 5, and with next round 0 it stays at 4.
        Mission.PreStartLevel(!playContinue ? 0 : Math.Max(RunData.m_CurRound, RunData.m_NextRoundEndless));
        if (!(BeginsFloor ? Mission.PickRandom() : Mission.PickSpecific())) return false;
        TakeFloor();
        if (!LoadHero()) return false;
        SpawnEndlessTower();
        return true;
    }

    protected override void OnLoadMapFinish()
    {
        SetTraps();
        base.OnLoadMapFinish();
    }

    protected override bool LoadHero()
    {
        // Read once on purpose: each read of PlaceByTower rolls the dice again, and the whole
        // party is to share one spot.
        var place = PlaceByTower;
        foreach (var (hero, model) in IS_TEST_HERO ? PlacedTeam() : OwnTeam())
        {
            if (hero is null || model is null) continue;
            Enlist(hero, model);
            hero.Position = place;
            hero.IS_ALIVE = true;
            hero.Hide();
        }
        // The pattern names the whole list, so party still includes first. An empty party makes
        // LoadHero, and with it LoadMap, return false.
        if (Manager.m_ListHeroParty is not [var first, ..] party) return false;

        m_HeroTeam.SetHeroes(party);
        Manager.m_Hero = first;
        SetHeroControl(first);
        // The loop has hidden every hero, and only the one in front is shown again.
        first.Show();
        RunData.m_CurHero = first.Original;
        Manager.InitHeroWeaponSkillPerk();
        PreloadParty();

        // They are the player's, whoever climbs in front.
        BattlePets.Deploy(first, DBHelper.GetCurrentHero()?.CalcStats());
        return true;
    }

    List<(HeroController?, HeroModel?)> OwnTeam() =>
        EndlessUtils.GetParty().ConvertAll(hero => hero.CalcStats()).ConvertAll(model => (NewHero(model), (HeroModel?)model));

    /// <summary>The heroes who stand in a tester's template.</summary>
    static List<(HeroController?, HeroModel?)> PlacedTeam() =>
        SceneObject.FindAll<HeroController>().ConvertAll(placed => ((HeroController?)placed, TestModelOf(placed)));

    void PreloadParty()
    {
        foreach (var hero in Manager.m_ListHeroParty) hero.m_SkillsController.PreloadArt(RunData.m_ListPerksForLevelUp);
        Assets.PreloadArtOf([GameUtils.LoadEndlessTower(), .. Manager.m_ListPet.Select(pet => pet.Object.Template)]);
    }

    protected override void RestoreField()
    {
        RunData.ApplyAllPerks();
        SetTimer(RunData.m_TimePlayed);
        if (BeginsFloor)
        {
            // What he has earned comes along; all else stayed on the last floor.
            foreach (var drop in RunData.m_DropCache.Where(drop => IsEarned(drop.m_ItemDropType))) RestoreDrop(drop, m_Hero.Position);
            return;
        }

        // The tower has its place in the first tile, and whoever has strayed from it begins there again.
        var (column, row) = Map.SearchMapPartFromPos(RunData.m_SavedPos);
        var shift = GroundData.MiddleOf(column, row);
        m_Hero.Position = RunData.m_SavedPos - shift;
        foreach (var drop in RunData.m_DropCache) RestoreDrop(drop, drop.savedPos - shift);
    }

    protected override void RestoreDrop(ItemDropCache drop, Vector2 place)
    {
        if (drop.m_ItemDropType == ItemDropType.EndlessGem) SpawnEndlessGem((EndlessGemType)drop.m_ItemNumType, place);
        else base.RestoreDrop(drop, place);
    }

    protected override void RestoreHealth()
    {
        var party = Manager.m_ListHeroParty;
        // Health is saved as a share of the maximum and matched by party order: 0.25 of 400 gives
        // 100, and a share of 0 means fallen. Zip stops at the shorter list, so a hero without a
        // saved share is left as he is.
        foreach (var (hero, share) in party.Zip(RunData.m_ListCacheHPRatio))
        {
            hero.m_HeroDataCurrent.m_HP = hero.m_HeroData.m_HP * share;
            hero.IS_ALIVE = share > 0;
            hero.UpdateHP(updateSub: false);
        }
        // The hero used last leads again if he still stands, otherwise the first in the party who
        // does. If nobody stands, no switch is made.
        var chosen = party.Find(hero => hero.IS_ALIVE && hero.m_HeroData.m_NameCode == RunData.m_LastUsedHero) ?? party.Find(hero => hero.IS_ALIVE);
        if (chosen is not null) Manager.SwitchHero(chosen);
        m_HeroTeam.SelectHero(m_Hero);
        // Comes after the switch, because the tower's attack is based on the damage of the hero in
        // front.
        RestoreTower();
    }

    protected override void ContinueRounds()
    {
        MISSION_STARTED = Manager.CAN_SPAWN_ENEMY = true;
        if (BeginsFloor) Mission.StartLevel(Mission.currentRound);
        else Mission.ContinueLevel(RunData.m_TimePlayed - RunData.m_TimeStartRoundEndless, RunData.m_CurRound);
        RunData.OfferOwedPerks();
    }

    static bool IsEarned(ItemDropType drop) => drop is ItemDropType.Chest or ItemDropType.GoldChest or ItemDropType.EndlessGem;

    /// <summary>Takes over the map that the mission has laid.</summary>
    internal void TakeFloor()
    {
        m_CurMission = Mission.m_RoomModel.Clone();
        RunData.m_CurMission = m_CurMission.Clone();
        OnLoadMapFinish();
        Mission.InitRoom();
    }

    void SpawnEndlessTower()
    {
        m_EndlessTower = GameUtils.LoadEndlessTower()?.Instantiate<EndlessTower>(m_MapParent);
        if (m_EndlessTower is not { } tower) return;

        tower.m_BaseStat = Json.Read<EndlessTowerStatModel>(DBHelper.GetConfigString("cf_endless_tower_base_stat")) ?? new();
        // Base stats and base attack have to be set before CalcStat. The attack is read from
        // m_Hero, which is why LoadMap loads the heroes before the tower.
        tower.SetBaseATK(m_Hero.m_HeroData.m_Dmg);
        tower.CalcStat();
        tower.Deploy();
    }

    void RestoreTower()
    {
        if (m_EndlessTower is not { } tower) return;
        tower.SetBaseATK(m_Hero.m_HeroData.m_Dmg);
        // The gem bonuses are put back before CalcStat, so that the recalculation can count them.
        // The base stats are still there from SpawnEndlessTower.
        tower.m_Gem_ATK = RunData.m_ATK_Gem;
        tower.m_Gem_ATK_Speed = RunData.m_ATK_Speed_Gem;
        tower.m_Gem_Crit_Rate = RunData.m_CritRate_Gem;
        tower.m_Gem_Crit_Dmg = RunData.m_CritDmg_Gem;
        tower.CalcStat();
        tower.PlayAnimAll();
    }
}
