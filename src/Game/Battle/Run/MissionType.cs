namespace Gildrun.Battle.Run;

/// <summary>The kinds of map from which an endless run draws its rounds.</summary>
public enum MissionType { StoryMode, GoldRush, DailyChallenge, Endless }
