using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ArenaRoundTests : ArenaMatchTest
{
    /// <summary>Both heroes fight with every perk there is.</summary>
    [Fact]
    public void ARoundLeavesNothingBehind()
    {
        Open();
        AwaitFight();
        var before = Field();
        foreach (var perk in RunData.m_ListAllPerks.Where(perk => perk is { m_Category: PerkCategory.ActiveSkill, IsEvolved: false }))
        {
            foreach (var hero in new[] { Hero, Opponent })
            {
                // Nobody has room for so many.
                hero.m_SkillsController.m_ListActiveSkill.Clear();
                hero.ApplyPerk(perk.Clone());
            }
        }
        Hero.CAN_NOT_DIE = Opponent.CAN_NOT_DIE = true;
        Seconds(12);
        Assert.NotEqual(before.Count, Field().Count);
        Fell(Opponent);
        PlayUntil(() => InGameManager.IS_PAUSE, 12);

        var left = Field().Except(before).ToList();
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    /// <summary>The paths of all that is drawn on the field.</summary>
    static List<string> Field() =>
        [.. SceneObject.FindAll<Drawable>().Where(part => part.Object.GetInParent<Canvas>() is null).Select(part => PathOf(part.Object)).Distinct()];

    static string PathOf(SceneObject thing) => thing.Parent is { } parent && parent != Scenes.Root ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;
}
