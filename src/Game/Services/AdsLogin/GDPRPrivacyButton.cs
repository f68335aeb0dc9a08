namespace Gildrun.Services;

/// <summary>Has its button open the privacy choices, and hides it where no law asks for them.</summary>
[Requires(typeof(Button))]
public sealed class GDPRPrivacyButton : Component
{
    public void ShowPrivacyOptionsForm() => PopupPrivacyOptions.Open();

    protected override void OnStart()
    {
        Object.GetOrAdd<Button>().Click += ShowPrivacyOptionsForm;
        Object.SetActive(AdConsent.AreOptionsRequired);
    }
}
