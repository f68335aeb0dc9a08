namespace Gildrun.Battle.Field;

/// <summary>A trap on the battlefield.</summary>
public class TrapController : Component;
