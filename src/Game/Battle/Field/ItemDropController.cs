namespace Gildrun.Battle.Field;

/// <summary>Something that lies on the ground until the hero collects it.</summary>
public class ItemDropController : Component;
