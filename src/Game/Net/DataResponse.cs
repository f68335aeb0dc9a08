namespace Gildrun.Net;

/// <summary>An answer that carries a record, which a failed one usually lacks.</summary>
public abstract class DataResponse<TData> : BaseResponse where TData : class
{
    public TData? data;
}
