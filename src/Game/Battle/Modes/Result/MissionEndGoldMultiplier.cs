namespace Gildrun.Battle.Modes;

/// <summary>A bar of four bands, from twice to five times the gold, and an arrow that sweeps over them until it is stopped.</summary>
public sealed class MissionEndGoldMultiplier : Component
{
    [Child] Rect m_ProgressBG = null!;
    [Child] Rect arrowOBJ = null!;

    public float m_MoveTime = 0.5f;

    /// <summary>Told when the arrow enters another band.</summary>
    public event Action<int>? Changed;

    public int CurrentMultiplier { get; private set; } = 2;

    /// <summary>The band at that share of the bar. The very edge between the first two is a lucky one.</summary>
    public static int MultiplierAt(float share) => share switch
    {
        < 0.25f => 2,
        > 0.25f and <= 0.5f => 3,
        > 0.5f and <= 0.75f => 4,
        _ => 5,
    };

    public void DoSpin()
    {
        StopSpin();
        Point(0);
        Changed?.Invoke(CurrentMultiplier);
        Tween.Value(0, 1, m_MoveTime, Point, arrowOBJ.Object).Eased(Ease.Linear).Looped(swing: true).InRealTime();
    }

    public void StopSpin() => Tween.KillAll(arrowOBJ.Object);

    protected override void OnDisable() => StopSpin();

    void Point(float share)
    {
        arrowOBJ.X = share * m_ProgressBG.Width;
        if (MultiplierAt(share) == CurrentMultiplier) return;

        CurrentMultiplier = MultiplierAt(share);
        Changed?.Invoke(CurrentMultiplier);
    }
}
