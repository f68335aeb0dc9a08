using Gildrun.Meta.Shop;

namespace Gildrun.Net;

/// <summary>The envelope of every answer, whether the server gave it or the rules on the device.</summary>
public class BaseResponse
{
    /// <summary>1 when the operation succeeded.</summary>
    public int success;

    /// <summary>Why it failed: one of <see cref="ErrorCode"/>, or 0 for a refusal that needs no message.</summary>
    public int error_code;

    // What is missing, when the code tells of a shortage.
    public int gold_need;
    public int ruby_need;
    public RewardType resourceType;
    public int resourceNeed;
}
