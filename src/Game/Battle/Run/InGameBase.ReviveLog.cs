namespace Gildrun.Battle.Run;

// What the revive offer tells the event log of the battle.
public abstract partial class InGameBase
{
    public Dictionary<string, object> GetTrackReviveData() => [];
}
