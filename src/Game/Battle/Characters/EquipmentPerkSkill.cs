namespace Gildrun.Battle.Characters;

/// <summary>The skills that a piece of gear can bring into a run.</summary>
public enum EquipmentPerkSkill { None = -1, ArrowRain, StopBarrier, RadiationIdle, RadiationKill, RadiationMove, PirateCannon }
