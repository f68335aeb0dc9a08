using Gildrun.Core;

namespace Gildrun.Meta.Offers;

/// <summary>The pets' own monthly card, as a row of their shop.</summary>
public sealed class PetPassItem : CardPanel
{
    public const string PET_PASS_NAME = MonthlyCardUtils.PetPass;

    protected override string CardName => PET_PASS_NAME;

    public override void UpdateUI()
    {
        MonthlyCardUtils.UpdateMonthlyCardStatus();
        base.UpdateUI();
    }

    protected override void OnClaimed()
    {
        Messages.Post(GameEvent.EVENT_CLAIM_PET_PASS, this);
        base.OnClaimed();
    }
}
