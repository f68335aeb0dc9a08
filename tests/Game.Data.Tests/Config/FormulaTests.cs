/*
 * Checks the formula language, the game's built-in and packaged formulas, and the scales that wins
 * and losses put on enemies. Texts go through MyUtils.ParseFunc or Formula.TryParse, while the
 * game's own formulas are called through GameUtils and MyUtils. Tune decides which formulas serve:
 * called with no rows it leaves the built-in texts, and where it is not called the packaged rows
 * apply.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class FormulaTests : PlayerTest
{
    /// <summary>
    /// Values go to the names by position: base is 15, n is 2 and base_2 is 100. 2/15*base gives 2
    /// only if the division keeps its fraction, 2*n^3 gives 16 only if the power comes first, and
    /// 3000000000*4/n passes the range of an int on its way to 6e9.
    /// </summary>
    [Theory]
    [InlineData("2/15*base", 2)]
    [InlineData("base*n*1/3", 10)]
    [InlineData("2*n^3", 16)]
    [InlineData("4^(1/2) - -n", 4)]
    [InlineData(" base_2 + .5 * 10.50 ", 105.25)]
    [InlineData("3000000000*4/n", 6e9)]
    [InlineData("10", 10)]
    public void ATextIsPlainArithmeticOverItsNames(string text, double expected) =>
        Assert.Equal(expected, MyUtils.ParseFunc(text, "base", "n", "base_2").Invoke(15, 2, 100), 1e-9);

    [Theory]
    [InlineData("")]
    [InlineData("n *")]
    [InlineData("(n")]
    [InlineData("n n")]
    [InlineData("level")]
    [InlineData("n > 1")]
    [InlineData("n.GetType()")]
    [InlineData("n.n")]
    public void AnythingElseIsRefused(string text)
    {
        Assert.False(Formula.TryParse(text, ["n"], out _));

        // The blanks make it a new text each time: the compiler still works after a refusal.
        Assert.Equal(3, MyUtils.ParseFunc($"n + 1{new string(' ', text.Length + 1)}", "n").Invoke(2));
    }

    [Fact]
    public void TheBuiltInFormulasGiveTheWorkedFigures()
    {
        Tune();
        var hero = new HeroModel { m_Dmg = 10, m_HP = 100, m_CritChance = 0.1f, m_Crit = 2, m_SkillDmg = 0.5f, m_Stat_Armor = 1 };
        (float Actual, double Expected)[] figures =
        [
            (GameUtils.CalcStat(100, 1, 1), 100), (GameUtils.CalcStat(100, 2, 2), 116.63), (GameUtils.CalcNextLevelAfter2(3), 12),
            (GameUtils.CalcNoClearReward(101), 50), (GameUtils.CalcEnemyPowerChallenge(100), 125), (GameUtils.CalcSpeedByTime15(3, 5), 2),
            (GameUtils.CalcStatByTime15(10, 1), 0), (GameUtils.CalcStatBossRaid(10, 2, 3), 300), (GameUtils.CalcSpeedEndless(2, 6), 3),
            (GameUtils.CalcStatByWorld(10, 4), 40), (GameUtils.CalcHeroPower(hero), 12100), ((float)MyUtils.fnExpRequire.Invoke(3), 520),
        ];
        Assert.All(figures, figure => Assert.Equal(figure.Expected, figure.Actual, 0.001));
        Assert.Equal(new Vector2(2, -3), GameUtils.PosToTile(2.4f, -2.6f, 1));
        // A half goes up to 1 here; rounding to the even neighbour, the default of Math.Round,
        // would give 0.
        Assert.Equal(new Vector2(0, 1), GameUtils.PosToTile(0, 0.5f, 1));
    }

    [Fact]
    public void WithThePackagedFormulasEveryBattleStartsAtFullStrength()
    {
        Func<float, float, float>[] curves =
        [
            GameUtils.CalcStatByTime15, GameUtils.CalcStatByTime9, GameUtils.CalcStatByTime8, GameUtils.CalcStatByTime6,
            GameUtils.CalcStatByTime3, GameUtils.CalcSpeedByTime15, GameUtils.CalcSpeedByTime9, GameUtils.CalcSpeedByTime8,
            GameUtils.CalcSpeedByTime6, GameUtils.CalcSpeedByTime3, GameUtils.CalcStatEndlessTime,
        ];
        // The equality is exact on purpose: at the start the curve must hand back the 10
        // unchanged, and one step later it must have grown.
        Assert.All(curves, curve => Assert.True(curve(10, 1) == 10 && curve(10, 2) > 10));
    }

    [Fact]
    public void ABrokenRowIsLoggedOnceAndTheBuiltInTextServes()
    {
        Tune(("calc_stats_func", "base_stat * * 2"));
        int errors = 0;
        void Count(LogLevel level, string line) => errors += level == LogLevel.Error ? 1 : 0;
        Log.Written += Count;

        // The built-in text gives 100 * 1.07 * 1.07 = 114.49. The second call goes through the
        // same broken row but may not log again, hence one error for two calls.
        Assert.Equal(114.49, GameUtils.CalcStat(100, 3, 1), 0.001);
        Assert.Equal(107, GameUtils.CalcStat(100, 2, 1), 0.001);

        Log.Written -= Count;
        Assert.Equal(1, errors);
        ExpectError("calc_stats_func");
    }

    /// <summary>
    /// Two losses take 1.2 down by 0.16 to 1.04, and seven stop at the floor of 0.8. A floor above
    /// the start works the other way: with 1.5 the losses raise the scale up to it.
    /// </summary>
    [Theory]
    [InlineData(0.8, 0, 1.2)]
    [InlineData(0.8, 2, 1.04)]
    [InlineData(0.8, 7, 0.8)]
    [InlineData(1.5, 50, 1.5)]
    public void LossesMoveAWorldsScaleToItsFloorAndNoFurther(double floor, int losses, double expected)
    {
        Tune(("stuck_chapter", $$"""{"chap_42": {{floor}}}"""));
        GameConfigManager.getInstance().LoadInitValues();
        DBHelper.SaveConfigs<DBWorldConfig>([new() { index = 42, data = new() { enemy_scale = 1.2f } }]);
        State.SetLoseCountByChap(42, losses);

        // World 50 has no row of its own and takes scale and losses from world 42, the only one
        // saved. World 7 lies before it and gets 1, and the challenge scale ignores the losses.
        Assert.Equal(expected, MyUtils.GetWorldScale(50), 0.0001);
        Assert.Equal((1.2f, 1), (MyUtils.GetWorldScaleChallenge(42), MyUtils.GetWorldScale(7)));
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 0, 1.15)]
    [InlineData(9, 0, 1.3)]
    [InlineData(0, 2, 0.85)]
    [InlineData(0, 0, 0.7)]
    public void ASeriesScalesTheNextRun(int wins, int losses, double expected)
    {
        Tune();
        State.count_seri_win = wins;
        State.count_seri_lose = losses;
        var difficulty = GameDifficultyManager.getInstance();
        difficulty.ResetEnemyScaleState();

        float total = difficulty.CalcEnemyScaleTotal();
        // The first calculation after a reset fixes the total, so wins added now must not change
        // it until the next reset.
        State.count_seri_win += 5;

        // Dividing by the segment's factor leaves only the part that comes from the series.
        Assert.Equal(expected, total / difficulty.m_EnemyScaleByUserSegment, 0.0001);
        Assert.Equal(total, difficulty.CalcEnemyScaleTotal());
    }
}
