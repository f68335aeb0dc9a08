namespace Gildrun.Meta.Quests;

/// <summary>All quests of the beginner's challenge.</summary>
public sealed record Challenge7DaysConfig(List<Challenge7DaysModel> listModel);
