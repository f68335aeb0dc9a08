namespace Gildrun.Services.Analytics;

/// <summary>Sorts the player into a segment.</summary>
public static partial class UserSegmentManager
{
    public static void CheckMyUserSegment() { }

    public static MyUserSegmentMonetizeAction GetUserSegmentMonetizeAction() => new();
}
