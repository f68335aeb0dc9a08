/*
 * Works out the ruby price from a configured formula or a fixed default, then adds a surcharge to
 * later revives.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

/// <summary>What a revive costs in rubies.</summary>
public static class RevivePrice
{
    const int Usual = 150, UsualEndless = 300;
    const int RevivesBeforeSurcharge = 2, SurchargeTenths = 15;

    public static int ForRun(GameMode mode, int world, int reviveCount)
    {
        // A negative setting is refused in favour of 150. The result is the price outside story
        // mode, and in story mode the fallback for a missing or negative formula.
        int usual = DBHelper.GetConfigInt("revive_ruby_default", Usual) is >= 0 and var tuned ? tuned : Usual;
        return Surcharged(mode == GameMode.StoryMode ? ByFormula("revive_ruby", "act_index", world, usual) : usual, reviveCount);
    }

    public static int ForEndless(int floor, int reviveCount) =>
        Surcharged(ByFormula("revive_ruby_endless", "floor", floor, UsualEndless), reviveCount);

    // A price below zero would pay the player.
    static int ByFormula(string key, string variable, int value, int otherwise) =>
        Formula.TryParse(DBHelper.GetConfigString(key), [variable], out var formula) && (float)formula.Invoke(value) is >= 0 and var price
            ? (int)price
            : otherwise;

    /// <summary>
    /// Multiplying before dividing keeps the half in whole numbers: a third revive at 150 costs 150
    /// * 15 / 10 = 225.
    /// </summary>
    static int Surcharged(int price, int reviveCount) =>
        reviveCount >= RevivesBeforeSurcharge && MonetizationManager.ShouldSpendRuby() ? price * SurchargeTenths / 10 : price;
}
