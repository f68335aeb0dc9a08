using System.Text.Json.Nodes;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.Tests;

public sealed class FoldingTests : ContentTest
{
    const string Map = """
        {"map_type": "Beach", "mission": {"m_BossLives": 5},
         "ListZoneData": [{
          "ListEXPChance": [{"rate": 1, "rewards": [0]}],
          "BossWaveData": {"CamProps": {"CameraWidth": 6.5}, "ListSubwaveData": [{"ListGroupData": [{"e_skin_name": "a \"b\""}]}]}}]}
        """;

    [Fact]
    public void InnerRecordsBecomeStringsAndAllElseStays()
    {
        Write("levels/StoryMode/Map1.json", Map);
        Fold();

        var room = JsonNode.Parse(File.ReadAllText(At("out/LevelDesign/Level/StoryMode/Map1.json")));
        var zone = Unfold(room?["ListZoneData"]?[0]);
        var wave = Unfold(zone?["BossWaveData"]);
        Assert.Equal(5, (int?)room?["mission"]?["m_BossLives"]);
        Assert.Equal(1, (int?)zone?["ListEXPChance"]?[0]?["rate"]);
        Assert.Equal("""{"CameraWidth":6.5}""", (string?)wave?["CamProps"]);
        Assert.Equal("a \"b\"", (string?)Unfold(Unfold(wave?["ListSubwaveData"]?[0])?["ListGroupData"]?[0])?["e_skin_name"]);
    }

    [Fact]
    public void OnlyChangedLevelsAreWrittenAndRemovedOnesGo()
    {
        Write("levels/StoryMode/Map1.json", Map);
        Write("levels/DefenseFormation/Square.json", """{"heroPos": [0, 0]}""");
        Assert.Equal(2, Fold());

        File.Delete(At("levels/StoryMode/Map1.json"));
        Assert.Equal(0, Fold());
        string left = Assert.Single(Directory.GetFiles(At("out"), "*", SearchOption.AllDirectories));
        Assert.Equal(Path.GetFullPath(At("out/LevelDesign/DefenseFormation/Square.json")), left);
    }

    [Fact]
    public void ARecordOfTheWrongFormIsNamed()
    {
        Write("levels/Map1.json", Map.Replace("""{"CameraWidth": 6.5}""", "6.5"));
        Assert.EndsWith("levels/Map1.json:4: a record in braces belongs here", Assert.Throws<ContentException>(() => Fold()).Message);
    }

    static JsonNode? Unfold(JsonNode? text) => JsonNode.Parse((string?)text ?? "null");

    int Fold() => Folding.Write(Level.All(Content), At("out"));
}
