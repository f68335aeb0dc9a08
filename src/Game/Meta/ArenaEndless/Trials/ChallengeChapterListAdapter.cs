using Gildrun.Core;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The chapters of the trials, from the first world on.</summary>
public sealed class ChallengeChapterListAdapter : ListAdapter<ChallengeModeChapterListItemModel, ChallengeModeChapter>
{
    public void SetChallengeMap(int bestWorld) =>
        SetItems(Enumerable.Range(1, Math.Clamp(bestWorld, 0, Constants.MAX_WORLD)).Select(world => new ChallengeModeChapterListItemModel(world)));

    protected override void Bind(ChallengeModeChapter cell, ChallengeModeChapterListItemModel model) => cell.SetChallenge(model.worldID);
}

/// <summary>One chapter of the list.</summary>
public sealed record ChallengeModeChapterListItemModel(int worldID);
