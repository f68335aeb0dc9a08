namespace Gildrun.Net;

/// <summary>The answer of an operation that grants something.</summary>
public class BaseRewardResponse : DataResponse<BaseRewardData>;
