using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

sealed class AccountSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupLoginSelect>(popup => popup.Show(_ => { })),
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.SignIn).Forget()),
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.Create).Forget()) with { Variant = "New" },
        Of<PopupAccount>(popup => popup.ShowAsync(AccountForm.Recover).Forget()) with { Variant = "Recover" },
        Of<PopupLinkFB>(popup => popup.Show(new LinkFBInfo { slevel = 31, sruby = 620, url_avatar = "tiger" }, _ => { })) with { World = 8 },
    ];
}
