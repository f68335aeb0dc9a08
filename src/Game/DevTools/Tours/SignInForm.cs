using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>Writes into the sign-in's form, and reads what it says.</summary>
static class SignInForm
{
    public static string Problem => Shown("m_Problem");

    /// <summary>A new account's recovery code, while it is shown.</summary>
    public static string RecoveryCode => Shown("m_Code");

    /// <summary>Whether it offers a new password to whoever has come in by his recovery code.</summary>
    public static bool OffersNewPassword => Shown("m_Renewal") != "";

    /// <summary>Chooses a way to sign in and fills in its form.</summary>
    public static async Task Fill(Tour tour, string way, string name, string secret)
    {
        await tour.Open<PopupAccount>(way);
        await Write(tour, "m_Name", name);
        await Write(tour, way == "btnIOS" ? "m_RecoveryCode" : "m_Password", secret);
        await tour.Press("m_BtnSubmit");
    }

    /// <summary>Takes that offer.</summary>
    public static async Task Renew(Tour tour, string password)
    {
        await tour.Reach("new password", () => OffersNewPassword);
        await Write(tour, "m_Password", password);
        await tour.Press("m_BtnSubmit");
    }

    static async Task Write(Tour tour, string name, string letters)
    {
        if (SceneObject.FindAll<TextField>().Find(field => field.Object.Name == name) is not { } field) return;

        await tour.Press(field);
        await Later.NextFrame();
        field.Text = "";
        Controls.Type(letters);
        await Later.NextFrame();
    }

    static string Shown(string label) =>
        SceneObject.FindAll<Label>().Find(part => part.IsLive && part.Object.Name == label)?.Text ?? "";
}
