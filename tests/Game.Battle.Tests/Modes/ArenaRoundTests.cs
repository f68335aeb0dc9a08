/*
 * Checks that a round clears the field of everything its perks drew, and that pressing on through
 * the perk choice never pauses the fight. The first test compares lists of paths, made by Field
 * and PathOf, from before, during and after a fight.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ArenaRoundTests : ArenaMatchTest
{
    /// <summary>Both heroes fight with every perk there is.</summary>
    [Fact]
    public void ARoundLeavesNothingBehind()
    {
        UserData.SetBestWorld(42);
        Open();
        AwaitFight();
        // Taken once the fight is on, so that the arena and the heroes do not count as remains.
        var before = Field();
        foreach (var perk in RunData.m_ListAllPerks.Where(perk => perk is { m_Category: PerkCategory.ActiveSkill, IsEvolved: false }))
        {
            foreach (var hero in new[] { Hero, Opponent })
            {
                // Nobody has room for so many.
                hero.m_SkillsController.m_ListActiveSkill.Clear();
                // Each hero gets his own copy, so levels gained by one do not show on the other.
                hero.ApplyPerk(perk.Clone());
            }
        }
        HeroController[] fighters = [Hero, Opponent];
        float ring = Match.m_MissionController.m_MapController.m_BossFence.m_CircularRadius;
        HashSet<string> seen = [];
        PlayUntil(() =>
        {
            // Healed at each check, so that nobody falls before the timer has passed 12.
            foreach (var fighter in fighters) fighter.m_HeroDataCurrent.m_HP = fighter.m_HeroData.m_HP;
            Assert.All(fighters, fighter => Assert.InRange(fighter.Position.Length(), 0, ring));
            seen.UnionWith(Field());
            return Match.m_Timer > 12;
        }, 15);
        // Without this, the test would also pass if the perks had drawn nothing to clear away.
        Assert.True(seen.Count > 2 * before.Count, string.Join("\n", seen));
        Fell(Opponent);
        PlayUntil(() => InGameManager.IS_PAUSE, 12);

        var left = Field().Except(before).ToList();
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    [Fact]
    public void WhoeverPressesOnThroughThePerksPausesNoFight()
    {
        Open();
        // Twenty presses half a second apart last ten seconds, enough to go from the choice into
        // the fight.
        for (int press = 0; press < 20; press++)
        {
            Tap(Key.Enter);
            Seconds(0.5f);
            Assert.False(PopupArenaPause.IsOpen);
        }
        Assert.False(InGameManager.IS_ENDED_PVP_ROUND || InGameManager.IS_PAUSE);
        Tap(Key.Escape);
        Assert.True(PopupArenaPause.IsOpen);
    }

    /// <summary>The paths of all that is drawn on the field.</summary>
    static List<string> Field() =>
        [.. SceneObject.FindAll<Drawable>().Where(part => part.Object.GetInParent<Canvas>() is null).Select(part => PathOf(part.Object)).Distinct()];

    /// <summary>
    /// Climbs to the top and leaves out the root's own name, giving for example "Hero/Body/Arm".
    /// </summary>
    static string PathOf(SceneObject thing) => thing.Parent is { } parent && parent != Scenes.Root ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;
}
