using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The envelope of every answer, whether the server gave it or the rules on the device.</summary>
public class BaseResponse
{
    /// <summary>1 when the operation succeeded.</summary>
    public int success;

    /// <summary>Why it failed: one of <see cref="ErrorCode"/>, or 0 for a refusal that needs no message.</summary>
    public int error_code;

    /// <summary>The id of the write that this answers, from a server that counts each write once.</summary>
    public string? request_id;

    // What is missing, when the code tells of a shortage.
    public int gold_need;
    public int ruby_need;
    public RewardType resourceType;
    public int resourceNeed;

    /// <summary>Which key, where one is missing.</summary>
    public string? resourceCode;

    /// <summary>What it granted, to be shown; null for an answer that grants nothing.</summary>
    public virtual BaseRewardData? GetReward() => null;

    /// <summary>Whether the answer is refused when the member at that JSON path cannot be read; any other is skipped.</summary>
    public virtual bool IsVital(string path) => false;
}

/// <summary>An answer that carries a record, which a failed one usually lacks.</summary>
public abstract class DataResponse<TData> : BaseResponse where TData : class
{
    public TData? data;

    public override BaseRewardData? GetReward() => data as BaseRewardData;
}

/// <summary>The answer of an operation that grants something.</summary>
public class BaseRewardResponse : DataResponse<BaseRewardData>;

/// <summary>Whether a reward's display list also counts the skin buttons that duplicates were turned into.</summary>
public enum RewardResultType { Original, Converted }

/// <summary>
/// Hears once how a request ended; without any answer the code is <see cref="ErrorCode.NO_ANSWER"/> and the response null.
/// </summary>
public delegate void Answered<in T>(bool ok, int errorCode, T? response) where T : BaseResponse;

/// <summary>One page of a list that the server hands out in pieces.</summary>
public abstract class Paged
{
    public int page;
    public int pageSize;
    public int totalItems;
    public int totalPages;
}
