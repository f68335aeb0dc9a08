namespace Gildrun.Battle.Field;

/// <summary>How a thing without clips shows that it was struck.</summary>
static class Wobbling
{
    public static void Wobble(this SceneObject thing, float degrees, float seconds)
    {
        Tween.KillAll(thing);
        thing.LocalRotation = 0;
        thing.PunchRotation(degrees, seconds);
    }
}
