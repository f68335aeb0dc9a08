using Gildrun.Net;

namespace Gildrun.Core;

/// <summary>The script on the root of a scene.</summary>
public abstract class MyScene : Component
{
    public void TrackView() => Log.Info($"MyScene: TrackView {Scenes.Current}");

    // The token is in its cache before anything of the scene asks the server.
    protected override void OnStart() => APIHelper.GetPlayerToken();
}
