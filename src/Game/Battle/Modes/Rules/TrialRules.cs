using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Battle.Modes;

/// <summary>A run with something on loan, which pays nothing.</summary>
public sealed class TrialRules : ModeRules
{
    public override bool IsResumable => false;

    public override bool AllowsEmergencyBlessings => true;

    public override bool PaysLoot => false;

    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) => null;
}
