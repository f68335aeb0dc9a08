using System.Net.Http.Headers;
using System.Text;

namespace Gildrun.Engine;

/// <summary>Sends requests over the real network. It keeps no cache, so every answer is fresh.</summary>
static class Network
{
    // A redirect would carry the headers, and a token among them, to whoever it names.
    static readonly Lazy<HttpClient> s_Client = new(() => new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        MaxResponseContentBufferSize = Http.LargestResponse,
    });

    public static HttpResponse? Send(HttpRequest request)
    {
        try
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(request.GivenUp);
            patience.CancelAfter(TimeSpan.FromSeconds(request.TimeOut));
            using var message = Compose(request);
            if (request.Streams) return Open(s_Client.Value.Send(message, HttpCompletionOption.ResponseHeadersRead, patience.Token));

            using var response = s_Client.Value.Send(message, patience.Token);
            using var body = new MemoryStream();
            response.Content.CopyTo(body, null, patience.Token);
            var answer = new HttpResponse((int)response.StatusCode, body.ToArray());
            return request.HeadOnly ? answer with { Length = response.Content.Headers.ContentLength ?? 0 } : answer;
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException or FormatException)
        {
            Log.Info($"No answer to {request}: {failure.GetType().Name}");
            return null;
        }
    }

    // Closing the stream ends the response.
    static HttpResponse Open(HttpResponseMessage response) => new((int)response.StatusCode, [])
    {
        Length = response.Content.Headers.ContentLength ?? 0,
        Stream = response.Content.ReadAsStream(),
    };

    static HttpRequestMessage Compose(HttpRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Url);
        if (request.Body is not null) message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(request.Body));

        foreach (var (name, value) in request.Headers)
        {
            if (name == "Content-Type") message.Content?.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            else message.Headers.Add(name, value);
        }
        return message;
    }
}
