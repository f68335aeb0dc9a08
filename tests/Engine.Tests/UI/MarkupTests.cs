namespace Gildrun.Tests.UI;

public class MarkupTests
{
    [Theory]
    [InlineData("<color=red>a</color><color=\"#f00\">b</color><size=30><b><i>c</i></b></size>", "abc")]
    [InlineData("1 < 2 > 0, <wave>, <color=nope>, <size=-3>, </color>, <b", "1 < 2 > 0, <wave>, <color=nope>, <size=-3>, </color>, <b")]
    [InlineData("<color=\"yellow\">∞</color><color='Green'>b</color>", "∞b")]
    [InlineData("<<b>a</b>>", "<a>")]
    public void KnownTagsVanishAndAllElseShowsAsTyped(string text, string read)
    {
        Assert.Equal(read, Markup.Plain(text));
        Assert.Equal(text, Markup.Plain(Markup.Neutral(text)));
    }

    [Fact]
    public void TagsNest()
    {
        List<StyledLetter> letters = [];
        Markup.Read("<color=#f00>a<color='#0000ff'><size=9>b</color>c</size></color>d", letters);

        var (red, blue) = (new Color(1, 0, 0), new Color(0, 0, 1));
        Assert.Equal([new('a', red), new('b', blue, 9), new('c', red, 9), new('d')], letters);
    }
}
