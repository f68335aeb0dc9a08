namespace Gildrun.Services;

/// <summary>
/// Holds the next ad of one kind. Our own ads come at once and always; two remote values make them slow or scarce, as those of
/// a network are, so that the screens can be tried against that.
/// </summary>
sealed class AdSlot(string? stateMessage = null, Action<string>? trackFailure = null)
{
    const string LoadSecondsKey = "ad_load_seconds", FillPercentKey = "ad_fill_percent";
    const int Always = 100;

    DelayedCall m_Arrival;

    public AdState State { get; private set; }

    /// <summary>Whether an ad is ready; if not, one is sent for. Unless forced, a load that is under way is left alone.</summary>
    public bool Load(bool force = false)
    {
        if (State == AdState.Ready) return true;
        if (State == AdState.Loading && !force) return false;

        m_Arrival.Cancel();
        float seconds = MyFirebase.GetRemoteConfigFloat(LoadSecondsKey);
        if (seconds > 0) m_Arrival = Later.CallInRealTime(seconds, Arrive);
        Become(seconds > 0 ? AdState.Loading : Outcome());
        return State == AdState.Ready;
    }

    /// <summary>Uses the ad up and sends for the next; false when there is none to use.</summary>
    public bool Take()
    {
        if (!Load()) return false;

        State = AdState.Empty;
        Load();
        return true;
    }

    static AdState Outcome()
    {
        int percent = MyFirebase.GetRemoteConfigInt(FillPercentKey, Always);
        return percent >= Always || Dice.Chance((float)percent / Always) ? AdState.Ready : AdState.Failed;
    }

    void Arrive() => Become(Outcome());

    void Become(AdState state)
    {
        State = state;
        if (state == AdState.Failed) trackFailure?.Invoke("");
        if (stateMessage is not null) Messages.Post(stateMessage);
    }
}
