namespace Gildrun.Net;

/// <summary>
/// Hears once how a request ended; without any answer the code is <see cref="ErrorCode.NO_ANSWER"/> and the response null.
/// </summary>
public delegate void Answered<in T>(bool ok, int errorCode, T? response) where T : BaseResponse;
