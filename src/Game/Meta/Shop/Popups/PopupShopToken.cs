/*
 * Shows one token's picture with a title, a subtitle and a description, whose text keys are all
 * built from the token's name code.
 */
using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Tells what a token is good for.</summary>
public sealed class PopupShopToken : SingletonPopup<PopupShopToken>
{
    [Child] Image img = null!;
    [Child] Label txtTitle = null!;
    [Child] Label txtSubTitle = null!;
    [Child] Label txtDesc = null!;

    public void Show(string iconPath, string name_code)
    {
        Show();
        img.Picture = GameUtils.LoadImage(iconPath);
        // For skip_ads_token the key is Default/skip_ads_token_name.
        txtTitle.Term = $"Default/{name_code}_name";
        txtSubTitle.Term = $"Default/{name_code}_subtitle";
        txtDesc.Term = $"Default/{name_code}_desc";
    }
}
