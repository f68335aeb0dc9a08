namespace Gildrun.Battle.Field;

/// <summary>Lays the ground, props and walls of a battlefield around the hero.</summary>
public class MapControllerGenerate : Component;
