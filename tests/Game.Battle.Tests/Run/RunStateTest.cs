/*
 * Prepares the shared RunData and a hero for tests of run logic, and turns perks into short texts
 * and back. The constructor plans a story run, opens its room, and then builds the hero from the
 * data that the run loads. Hold, Held and Pool work on the lists of that same RunData.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>A test with a fresh run of world 1 and its hero, but no battle scene.</summary>
public abstract class RunStateTest : GuestTest
{
    protected RunStateTest()
    {
        UserData.SaveIsFinishTut(true);
        DBHelper.PersitGameData();
        PlanStory();
        RunData.InitRoom();
        Hero = EnterHero();
        InGameManager.IS_ON_GAME = true;
    }

    protected HeroController Hero { get; }

    /// <summary>
    /// IsType fails on null as well, so a missing model or prefab stops the test here and not at
    /// some later use.
    /// </summary>
    protected static HeroController EnterHero()
    {
        var model = Assert.IsType<HeroModel>(RunData.LoadHeroData());
        var hero = Assert.IsType<HeroController>(GameUtils.LoadPrefabHero(model)?.Instantiate()?.Get<HeroController>());
        InGameManager.getInstance().m_Hero = hero;
        hero.SetHeroData(model, isInGame: true);
        return hero;
    }

    protected static PerkModel Perk(string name) => Assert.IsType<PerkModel>(GameDataManager.GetPerkData(name));

    /// <summary>Puts perks, written as "Axe:5 Whetstone:1", straight into the run's lists.</summary>
    protected static void Hold(string perks)
    {
        // Both lists are emptied first, so Hold replaces what was held, and an empty text leaves
        // no perks.
        RunData.m_ListPerks.Clear();
        RunData.m_ListPassivePerks.Clear();
        foreach (string[] entry in perks.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':')))
        {
            var perk = Perk(entry[0]);
            perk.currentStacking = int.Parse(entry[1]);
            (perk.IsActive ? RunData.m_ListPerks : RunData.m_ListPassivePerks).Add(perk);
        }
    }

    /// <summary>
    /// Active perks come before passive ones, whatever order Hold was given.
    /// </summary>
    protected static string Held() => string.Join(
        ' ', RunData.m_ListPerks.Concat(RunData.m_ListPassivePerks).Select(perk => $"{perk.m_NameCode}:{perk.currentStacking}"));

    /// <summary>Makes the run's pool of just these perks.</summary>
    protected static void Pool(string names)
    {
        RunData.m_ListAllPerks.Clear();
        RunData.m_ListAllPerks.AddRange(names.Split(' ').Select(Perk));
        // The level-up list is emptied as well, so no perk of the former pool stays in it.
        RunData.m_ListPerksForLevelUp.Clear();
    }
}
