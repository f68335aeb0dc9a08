namespace Gildrun.Battle.Field;

/// <summary>The battle's camera.</summary>
public class GameCameraController : Component;
