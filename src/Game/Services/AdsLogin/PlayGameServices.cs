namespace Gildrun.Services;

/// <summary>What a sign-in through the device's own game service gives.</summary>
public sealed record PlayServiceResult(bool success, string authCode = "");

/// <summary>What a sign-in through the device's own account gives.</summary>
public sealed record LoginGoogleResult(bool success, string userName = "", string googleIdToken = "", string googleAccessToken = "");

/// <summary>Accounts of the device itself. A desktop has none, so both ways answer at once that they failed.</summary>
public static class PlayGameServices
{
    public static Task<PlayServiceResult> LoginPlayServicesAsync() => Task.FromResult(new PlayServiceResult(false));

    public static Task<LoginGoogleResult> LoginGoogleAsync() => Task.FromResult(new LoginGoogleResult(false));
}
