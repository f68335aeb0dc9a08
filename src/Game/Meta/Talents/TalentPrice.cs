using Gildrun.Core;

namespace Gildrun.Meta.Talents;

/// <summary>What talents cost, in a line; a part that is 0 is left out.</summary>
public sealed class TalentPrice : Component
{
    [Child] Label txtGoldRequire = null!;
    [Child] Label txtRubyRequire = null!;
    [Child] Label txtRuneRequire = null!;

    public void Show(int gold, int rubies, int runes)
    {
        Write(txtGoldRequire, gold);
        Write(txtRubyRequire, rubies);

        // Runes are rare enough to be named where they are spent.
        txtRuneRequire.SetActive(runes > 0);
        txtRuneRequire.SetTerm("Talent/runes", runes);
    }

    static void Write(Label label, int amount)
    {
        label.SetActive(amount > 0);
        label.Text = AbbrevationUtils.AbbreviateNumber(amount);
    }
}
