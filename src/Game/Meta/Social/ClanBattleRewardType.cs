namespace Gildrun.Meta.Social;

/// <summary>Which kind of clan battle a medal chest belongs to.</summary>
public enum ClanBattleRewardType { NormalBattle, BossBattle }
