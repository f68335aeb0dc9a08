namespace Gildrun.Battle.Hud;

/// <summary>What a press on a hero of the party does: nothing, but in one state.</summary>
public enum BtnHeroState { USING, CAN_SELECT, ON_COOLDOWN, DEAD }
