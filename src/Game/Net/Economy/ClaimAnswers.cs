using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The answer to claiming a task of the battle pass.</summary>
public sealed class ClaimBPTaskResponse : DataResponse<BaseRewardData>;

/// <summary>The answer to claiming the day's gift of the weekly calendar.</summary>
public sealed class ClaimDailyGiftResponse : DataResponse<BaseRewardData>;

/// <summary>The answer to claiming a chest of the daily rewards.</summary>
public sealed class ClaimDailyRewardChestResponse : DataResponse<BaseRewardData>;

/// <summary>The answer to claiming a daily reward.</summary>
public sealed class ClaimDailyRewardResponse : DataResponse<BaseRewardData>;

/// <summary>The answer to opening a graveyard gate, with the bundle that was rolled.</summary>
public sealed class ClaimGraveyardGateRewardResponse : DataResponse<BaseRewardData>
{
    public OfferData? offerData;
}

/// <summary>What a mail's gift granted.</summary>
public sealed class MailRewardData : BaseRewardData;

/// <summary>The answer to claiming a mail's gift.</summary>
public sealed class V2_MailReceiveRewardResponse : DataResponse<MailRewardData>;

/// <summary>What a gift code granted.</summary>
public sealed class RedeemGiftCodeData : BaseRewardData;

/// <summary>The answer to redeeming a gift code.</summary>
public sealed class RedeemGiftCodeResponse : DataResponse<RedeemGiftCodeData>;
