using System.Numerics;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>What a <see cref="QuestCell"/> shows of a quest, and what its buttons do.</summary>
public sealed record QuestLine(string Text, long Progress, long Goal, bool IsClaimed)
{
    /// <summary>The picture before the words; without one they begin at the edge.</summary>
    public string? Icon { get; init; }

    /// <summary>The first of them is shown, and a tap lists all.</summary>
    public OfferData? Rewards { get; init; }

    /// <summary>What it adds to a track, shown on the corner of its picture.</summary>
    public OfferData? Tokens { get; init; }

    /// <summary>Told where its button is, from which the prize flies home.</summary>
    public Action<Vector2>? Claim { get; init; }

    /// <summary>Leads to where the quest is done; without it an open quest has a grey "Claim".</summary>
    public Action? Go { get; init; }

    /// <summary>A second way while it is open: to skip it or advance it by an ad, to change it for rubies.</summary>
    public Sale? Shortcut { get; init; }

    /// <summary>The term on that button.</summary>
    public string ShortcutVerb { get; init; } = "Common/skip";

    /// <summary>What is offered below the check, after the claim: its reward once more, or another quest.</summary>
    public Sale? Again { get; init; }

    /// <summary>What its button says.</summary>
    public string AgainVerb { get; init; } = "×2";

    public ClaimState State => ClaimStates.Of(Progress >= Goal, IsClaimed);

    /// <summary>The line with a table's rewards, of which the tokens of a quests' track are shown apart.</summary>
    public QuestLine Paying(List<ItemRewardDataConfig> rewards)
    {
        var byToken = rewards.ToLookup(reward => reward.item_type
            is nameof(RewardType.daily_quest_token) or nameof(RewardType.weekly_quest_token) or nameof(RewardType.challenge_token));
        return this with
        {
            Tokens = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(byToken[true]),
            Rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(byToken[false]),
        };
    }

    /// <summary>As a page of quests opens: what can be taken, what is open, what an ad brings again, and what is done.</summary>
    public static IEnumerable<T> InOrder<T>(IEnumerable<T> quests, Func<T, QuestLine> lineOf) => quests.OrderBy(quest => lineOf(quest) switch
    {
        { State: ClaimState.Ready } => 0,
        { IsClaimed: false } => 1,
        { Again: not null } => 2,
        _ => 3,
    });
}
