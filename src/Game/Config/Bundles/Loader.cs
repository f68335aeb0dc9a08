using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Config;

/// <summary>For trying out a bundle while it is being made: opens it without cache or list.</summary>
public static class Loader
{
    /// <summary>Opens the file "level_1" that lies with the game's assets, and its scene.</summary>
    public static async Task LoadABFromStreamingAsset()
    {
        string file = Path.Combine(Folders.Assets, "level_1");
        try
        {
            Assets.LayOver(await Workers.Run(() => Bundle.OpenStrange("level_1", file)));
            Scenes.Load("Level_1");
        }
        catch (Exception failure) when (failure is InvalidDataException || Files.IsFailure(failure))
        {
            Log.Warning("Failed to load AssetBundle!");
        }
    }

    /// <summary>Takes the levels, and then what they share, from a development server.</summary>
    public static async Task LoadLevelDesign()
    {
        List<Bundle> bundles = [];
        foreach (string name in new[] { "leveldesign", "leveldesign_share" })
        {
            string file = Path.Combine(Folders.Data, name);
            using var download = new Download($"{APIService.ASSETS_ENDPOINT}/assets/StandaloneWindows/{name}", file);
            if (await download.Run()) bundles.Add(await Workers.Run(() => Bundle.OpenStrange(name, file)));
        }
        Assets.LayOver([.. bundles]);
    }
}

/// <summary>Shows the map of an act out of its bundle.</summary>
public sealed class LevelDesignAB : Component
{
    public GameMode m_GameMode;
    public int m_Act = 1;
    public int m_Mission = 1;

    public SceneObject? m_Map { get; private set; }

    public void TestLoadMap()
    {
        m_Map?.Destroy();
        m_Map = AssetBundleManager.getInstance().LoadMap(m_GameMode, m_Act)?.Instantiate();
    }
}
