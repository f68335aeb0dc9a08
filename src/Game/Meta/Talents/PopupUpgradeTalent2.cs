using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>Lists the talents that a quick lesson has raised.</summary>
public sealed class PopupUpgradeTalent2 : SingletonPopup<PopupUpgradeTalent2>
{
    [Child] Layout listItems = null!;

    public void Show(List<DBPlayerUpgrade> talents, Dictionary<string, int> oldLevels)
    {
        Show();
        listItems.SetItems(talents, (ItemUpgradeQuick row, DBPlayerUpgrade talent) =>
            row.SetUpgrade(talent, oldLevels.GetValueOrDefault(talent.upgrade_name)));
    }
}
