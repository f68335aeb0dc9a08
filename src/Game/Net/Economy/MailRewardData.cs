namespace Gildrun.Net.Economy;

/// <summary>What a mail's gift granted.</summary>
public sealed class MailRewardData : BaseRewardData;
