using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class TextsTests : GameTest
{
    [Theory]
    [InlineData(99_999, "99999")]
    [InlineData(100_000, "100K")]
    [InlineData(999_999, "999K")]
    [InlineData(999_999_999, "999M")]
    [InlineData(3_000_000_000_000, "3000B")]
    public void ABalanceIsNeverRoundedUp(long amount, string text) => Assert.Equal(text, AbbrevationUtils.AbbreviateNumber(amount));

    [Theory]
    [InlineData(1234, 2, 3, "1.23A")]
    [InlineData(999, 2, 3, "999")]
    [InlineData(123456, 2, -1, "123456.00")]
    [InlineData(123456, 2, 5, "123A")]
    [InlineData(1500000, 0, 5, "2B")]
    [InlineData(2.5e81, 1, 3, "2.5AA")]
    public void ThousandsAreCountedInLetters(double number, int decimals, int from, string text) =>
        Assert.Equal(text, AbbrevationUtils.AbbreviateNumber(number, decimals, from, 3));

    [Theory]
    [InlineData(999.6f, 1, "1.00 K")]
    [InlineData(999.6f, 0, "999")]
    [InlineData(-5, 0, "5")]
    [InlineData(1150, 0, "1.15 K")]
    [InlineData(12345, 0, "12.34 K")]
    [InlineData(1e6f, 0, "1.00 M")]
    [InlineData(-2500, 0, "-2.50 K")]
    [InlineData(2.505e15f, 0, "2.50 AA")]
    public void DamageShowsHundredths(float number, int round, string text) => Assert.Equal(text, number.ToStringScientific(round));

    [Fact]
    public void DecimalsShowNoNoise()
    {
        Assert.Equal("7%", 0.07f.percentValue());
        Assert.Equal("0.3", NumberHelper.Plain(0.1 + 0.2));
        Assert.Equal("50%", MyUtils.GetStatValueFormat("skill_dmg", 0.5f));
        Assert.Equal("3%", MyUtils.GetStatValueFormat("movement_speed", 0.1f));
        Assert.Equal(("4%", "0.5"), (MyUtils.GetStatValueFormat("hp_percent", 0.04f), MyUtils.GetStatValueFormat("atk", 0.5f)));
    }

    [Fact]
    public void NumbersAreWrittenAsTheLanguageDoes()
    {
        LanguageUtils.SetLanguage("pt");

        Assert.Equal(("1,15 K", "0,3", "2,5%"), (1150f.ToStringScientific(), NumberHelper.Plain(0.3), 0.025.percentValue()));
        Assert.Equal("Nível 1,5", Translation.Fill("Nível {0}", [1.5f]));
    }

    [Theory]
    [InlineData("en", "99999", "400K", "1.25M", "15M")]
    [InlineData("pt", "99999", "400 mil", "1,25 milhão", "15 milhões")]
    public void ASentenceHasTheWordsForLargeNumbers(string language, params string[] words)
    {
        LanguageUtils.SetLanguage(language);

        Assert.Equal(words, new long[] { 99_999, 400_000, 1_250_000, 15_000_000 }.Select(AbbrevationUtils.InSentence));
    }

    [Fact]
    public void AGoalLooksDoneOnlyWhenItIs()
    {
        Assert.Equal("1.1M/1.25M", AbbrevationUtils.DoneOf(1_109_999, 1_250_000));
        Assert.Equal("371K/400K", AbbrevationUtils.DoneOf(371_999, 400_000));
    }

    [Fact]
    public void EachLevelOfASmallStatShows()
    {
        Assert.Equal(("4", "4.4", "4.8"), (NumberHelper.Stat(4), NumberHelper.Stat(4.4f), NumberHelper.Stat(4.8f)));
        Assert.Equal(("227", "1448", "120K"), (NumberHelper.Stat(227.4f), NumberHelper.Stat(1448.794f), NumberHelper.Stat(120_500)));
        Assert.Equal(("62.4", "62"), (NumberHelper.Stat(62.4f), NumberHelper.Stat(62.4f, NumberHelper.WholeGearFrom)));
        Assert.Equal(("+0.4", "+54"), (NumberHelper.StatGain(4.4f, 4.8f), NumberHelper.StatGain(1395.9f, 1449.1f)));
    }

    [Theory]
    [InlineData(59, "0m59s")]
    [InlineData(3600, "1h0m")]
    [InlineData(89_999, "24h59m")]
    [InlineData(90_000, "1d 1h")]
    public void AWaitShowsItsTwoLargestUnits(int seconds, string text) => Assert.Equal(text, MyUtils.FormatTimeSecondsSimple(seconds));

    [Theory]
    [InlineData("2d", 2880, 172_800)]
    [InlineData("1.5m", 1, 90)]
    [InlineData("120s", 0, 120)]
    [InlineData("90", 0, 0)]
    [InlineData("h", 0, 0)]
    [InlineData(null, 0, 0)]
    public void DurationsAreRead(string? text, int minutes, int seconds) =>
        Assert.Equal((minutes, seconds), (MyUtils.ParseTime(text), MyUtils.ParseTimeToSecond(text)));

    [Theory]
    [InlineData(6, "06:00:00", "2024_3_7_0")]
    [InlineData(6, "06:00:01", "2024_3_7_1")]
    [InlineData(6, "23:59:59", "2024_3_7_3")]
    [InlineData(5, "22:30:00", "2024_3_7_0")]
    public void ABorderBelongsToTheEarlierFrame(int hours, string time, string name) =>
        Assert.Equal(name, MyUtils.GetTimeFrameStr(hours, new DateTime(2024, 3, 7) + TimeSpan.Parse(time)));

    [Fact]
    public void LongerFramesCountFromTheirOrigin()
    {
        Assert.Equal("h_2", MyUtils.GetTimeFrameHoursSince2000(24, new DateTime(2000, 1, 3, 5, 0, 0)).Name);
        Assert.Equal(new DateTime(2024, 1, 8), MyUtils.GetTimeFrameOfYear(7, new DateTime(2024, 1, 14)).Start);
        Assert.Equal(Noon.Date, Noon.AddDays(6).StartOfWeek());
    }

    [Fact]
    public void ATextComesFromItsCategoryThenTheBareKeyThenTheCaller()
    {
        Assert.Equal("Cancel", LanguageUtils.GetLocalizeShort("cancel", LanguageCategory.Common));
        Assert.Equal(LanguageUtils.GetNoInternetMsg(), LanguageUtils.GetLocalizeShort("require_internet", LanguageCategory.Pet));
        Assert.Equal("mine", LanguageUtils.GetLocalizeString("no_such_key", "mine", LanguageCategory.Shop));
        Assert.Equal("claimed", LanguageUtils.GetLocalizeShort("claimed", "../texts/Common"));
        ExpectError("There is no text");
        Assert.False(LanguageUtils.CheckExist("ad_hero"));
    }

    [Fact]
    public void TheChosenLanguageIsKeptAndFallsBackToEnglish()
    {
        LanguageUtils.SetLanguage("pt");
        Crash();
        Assert.Equal("Cancelar", LanguageUtils.GetLocalizeShort("cancel", LanguageCategory.Common));

        LanguageUtils.SetLanguage("fr");
        Assert.Equal("Cancel", LanguageUtils.GetLocalizeShort("cancel", LanguageCategory.Common));
    }
}
