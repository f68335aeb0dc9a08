/*
 * Gives each drawing test a real art pack, written to disk from the JSON texts held here. The
 * constructor points Folders.Assets at a folder of the test's own, and WritePack stores the
 * entries of s_Art there in compressed form, so that tests load them by name through Assets. Make
 * and MakeFigure build objects that can use this art. Leave closes the pack and puts the former
 * folder back.
 */
using System.IO.Compression;
using System.Text;

namespace Gildrun.Tests.Drawing;

/// <summary>A test with a small art pack of its own.</summary>
public abstract class ArtTest : StageTest
{
    /// <summary>
    /// Has no outer braces, so that it can be spliced into larger objects beside other fields.
    /// </summary>
    const string OnePicture = """ "page": [16, 16], "scale": 1, "sprites": [[0, 0, 16, 16, 8, 8]] """;

    // The hand is one world unit to the right of the shoulder; "raise" turns the arm a quarter up, "flinch" pushes the whole figure.
    const string Dummy = $$$"""
        { {{{OnePicture}}}, "kind": "enemy", "figureScale": 1, "area": [-75, -150, 75, 0], "aims": [[1, 3]], "reaches": [],
          "bones": [{"name": "root", "parent": -1, "x": 0, "y": 0}, {"name": "arm", "parent": 0, "x": 0, "y": -150},
                    {"name": "hand", "parent": 1, "x": 150, "y": 0}, {"name": "target", "parent": 0, "x": 300, "y": -150}],
          "slots": [{"name": "body", "bone": 0, "shown": true}], "skins": {"default": {"body": {"": [0, -1]} } },
          "clips": {
            "tick": {"seconds": 0.03, "loop": true, "events": [{"time": 0.015, "name": "middle"}], "shows": [], "tracks": []},
            "hit": {"seconds": 0.2, "events": [{"time": 0, "name": "first"}, {"time": 0.2, "name": "last"}], "shows": [], "tracks": []},
            "raise": {"seconds": 1, "events": [{"time": 0.5, "name": "half"}], "shows": [],
                      "tracks": [{"bone": 1, "channel": 2, "curve": [0, 0, -90, 0, 0]},
                          {"bone": 0, "channel": 0, "curve": [0, 0, 0, 0, 0]}]},
            "step": {"seconds": 1, "events": [], "shows": [], "tracks": [{"bone": 0, "channel": 0, "curve": [0, 150, 0, 0, 0]}]},
            "flinch": {"seconds": 1, "events": [], "shows": [],
                "tracks": [{"bone": 0, "channel": 0, "adds": true, "curve": [0, 75, 0, 0, 0]}]},
            "aim": {"seconds": 1, "events": [], "shows": [], "tracks": [{"bone": 1, "channel": 5, "curve": [0, 1, 0, 0, 0]}]} } }
        """;

    /// <summary>
    /// Three sparks are born at 0, 0.1 and 0.2 s and live 0.3 s each, so the last dies at 0.5 s.
    /// The particle tests count on these times.
    /// </summary>
    const string Burst = """
        { "seconds": 0.5, "showers": [{"fx": "Spark", "count": 3, "at": [0, 0], "every": [0.1, 0.1], "life": [0.3, 0.3], "dir": [0, 0],
          "fan": [360, 360], "from": [0, 0], "speed": [100, 200], "drag": [0, 0], "fall": [0, 0], "wide": [0, 0], "row": [0, 0],
          "turn": [0, 0], "spin": [0, 0], "scale": [1, 1], "size": [1], "fade": [1, 0], "tint": "ffffff"}] }
        """;

    static readonly (string Name, string Json)[] s_Art =
    [
        ("Figures/dummy", Dummy),
        ("Images/Icons/P", $"{{ {OnePicture} }}"),
        ("Images/Icons/Q", $"{{ {OnePicture} }}"),
        ("Effects/Spark", $$"""{ {{OnePicture}}, "frames": [0], "seconds": 0 }"""),
        ("Effects/Flame", $$"""{ {{OnePicture}}, "frames": [0], "seconds": 0.2, "loop": true }"""),
        ("Effects/Burst", Burst),
    ];

    /// <summary>
    /// Field initializers run before the constructor bodies, so this still gets the folder that was
    /// set before the test.
    /// </summary>
    readonly string m_UsualAssets = Folders.Assets;

    protected ArtTest()
    {
        Folders.Assets = Directory.CreateDirectory(Path.Combine(Folders.Data, "assets")).FullName;
        WritePack(Path.Combine(Folders.Assets, "art.pack"));
    }

    protected static T Make<T>(Action<T>? prepare = null) where T : Component, new()
    {
        var component = new SceneObject(typeof(T).Name).Add<T>();
        prepare?.Invoke(component);
        return component;
    }

    /// <summary>
    /// A Blend of 0 makes a clip take over at once unless a test asks for a blend.
    /// </summary>
    protected static Figure MakeFigure() => Make<Figure>(figure => (figure.Data, figure.Blend) = (Assets.Load<FigureData>("dummy"), 0));

    protected static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"Expected {expected}, but it is {actual}");

    protected override void Leave()
    {
        base.Leave();
        Assets.Library.Art?.Dispose();
        // The folder is static, so a later test would otherwise go on looking in this one's.
        Folders.Assets = m_UsualAssets;
    }

    /// <summary>
    /// The file holds the length of the index, the index and then the compressed entries. An index
    /// record is a name, a start and a length; the start counts from the end of the index, so the
    /// first one is 0.
    /// </summary>
    static void WritePack(string file)
    {
        MemoryStream index = new(), things = new();
        var entries = new BinaryWriter(index);
        foreach (var (name, json) in s_Art)
        {
            int start = (int)things.Length;
            // Closing the writer also writes out the last compressed bytes, so things.Length is
            // right only after this block. leaveOpen keeps the stream usable for the next entry.
            using (var thing = new BinaryWriter(new ZLibStream(things, CompressionLevel.Fastest, leaveOpen: true)))
            {
                // The number of characters is also the number of bytes, because the texts are
                // ASCII.
                thing.Write(json.Length);
                thing.Write(Encoding.ASCII.GetBytes(json));
            }
            entries.Write(name);
            entries.Write(start);
            entries.Write((int)things.Length - start);
        }
        File.WriteAllBytes(file, [.. BitConverter.GetBytes((int)index.Length), .. index.ToArray(), .. things.ToArray()]);
    }
}
