namespace Gildrun.Net.Economy;

/// <summary>The answer to claiming a mail's gift.</summary>
public sealed class V2_MailReceiveRewardResponse : DataResponse<MailRewardData>;
