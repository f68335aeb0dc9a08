namespace Gildrun.Battle.Run;

/// <summary>How a run stands, as the match reports name it.</summary>
public enum MatchStatusType { Win, Lose, Quit, Play }
