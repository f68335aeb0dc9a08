using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Synth;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.Tests;

public sealed class MistakeTests : ContentTest
{
    [Theory]
    [InlineData("art/icons/items-money.txt", "icon UI/health_kit", "ikon UI/health_kit", "ikon")]
    [InlineData("art/ui/70-names.txt", "also Controls/button/calm/m", "also Controls/button/clam/m", "there is no such thing")]
    [InlineData("art/ui/70-names.txt", "Images/UI/btn_blue", "Images/UI/ICON_GOLD", "is the name of another thing too")]
    [InlineData("art/effects/arsenal.fx", "like DragonBusterFlame", "like Nothing", "unknown effect Nothing")]
    [InlineData("levels/StoryMode/Map9.json", "\"EnemyClass\": ", "\"EnemyClass\": 77", "there is no EnemyClass 77")]
    [InlineData("levels/StoryMode/Map1.json", "\"Downtown\"", "\"Uptown\"", "there is no map Uptown")]
    [InlineData("levels/StoryMode/Map1.json", "\"Minutes3\"", "Minutes3", "'M' is an invalid start")]
    [InlineData("enemy-codes.json", "\"code\": \"act1_orc1\"", "\"code\": \"nobody\"", "there is no figure nobody")]
    public void AMistakeStopsTheBakeWithItsFileAndLine(string file, string from, string to, string what)
    {
        CopyTheGamesContent();
        int line = Change(file, from, to);
        AssertTold(Bake, $"{file}:{line}: ", what);
    }

    [Fact]
    public void AFigureMustHaveTheClipsEventsAndBonesOfItsBehaviour()
    {
        CopyTheGamesContent();
        Change("enemy-codes.json", "\"E_Mover\": {\"Normal\": null", "\"E_Mover\": {\"Waltz\": null, \"Normal\": \"hiccup\"");
        Change("enemy-codes.json", "\"bones\": [\"Aim_Target\"]", "\"bones\": [\"wishbone\"]");
        AssertTold(Bake, ".txt:", "lacks clip Waltz, which E_Mover", "lacks event hiccup in clip Normal", "lacks bone wishbone");
    }

    [Fact]
    public void AMistakeInASoundIsFoundBeforeItIsPlayed()
    {
        Write("sound/instruments.txt", "");
        Write("music/README.md", "");
        Write("sound/steps.txt", "group steps -20\nsfx_step Audio/Step\n  kazoo f=440\n");
        AssertTold(() => _ = Sounds.All(Content).ToArray(), "sound/steps.txt:3: ", "kazoo");
    }

    [Theory]
    [InlineData("  lead C8", "  lead C7", "has 3.5 beats")]
    [InlineData("  lead C8", "  lead C8 | C8", "the chords end after 2 bars")]
    [InlineData("  bass f-", "  bass q-", "unknown chord tone")]
    [InlineData("form A", "form A B", "there is no part B")]
    public void AMistakeInATuneIsToldWithTheLineThatHasIt(string from, string to, string what)
    {
        WriteTune();
        int line = Change("music/tune.txt", from, to);
        AssertTold(() => new Studio(Content).Faults(), $"music/tune.txt:{line}: ", what);
    }

    [Fact]
    public void WhatATableOrTheCodeAsksForMustBeInTheBake()
    {
        Write("asked.txt", "DBPet kind!=hidden Figures/{name}\ncode Texts/Home/{play,quit}\n");
        Write("tables/DBPet.json", "[\n{\"name\": \"cat\"},\n{\"name\": \"dog\"},\n{\"name\": \"yeti\", \"kind\": \"hidden\"}\n]");
        Write("texts/Home.json", "{\"play\": {}}");
        PackFile.Write(At(Baker.ArtPack), [new("Figures/Cat", "1", () => [1])], "recipe");
        PackFile.Write(At(Baker.SoundPack), [], "recipe");

        string[] told = Assert.Throws<ContentException>(new NameCheck(Content, Content).Run).Message.Split('\n');
        Assert.Collection(told,
            line => Assert.EndsWith("tables/DBPet.json:3: there is no Figures/dog", line),
            line => Assert.EndsWith("asked.txt:2: there is no Texts/Home/quit", line));
    }

    static void AssertTold(Action read, string place, params string[] mistakes)
    {
        string[] told = Assert.Throws<ContentException>(read).Message.Split('\n');
        Assert.All(mistakes, what => Assert.Contains(told, line => line.Contains(place) && line.Contains(what)));
    }

    void Bake() => new Baker(Content, At("out")).All();
}
