using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Takes a new name. The first change is free, later ones cost rubies, and one that is refused costs nothing.</summary>
public sealed class PopupChangeName : SingletonPopup<PopupChangeName>
{
    [Child] TextField txtName = null!;
    [Child] PriceButton btnUpdate = null!;
    [Child] SceneObject m_FreeHint = null!;

    Action? _onNameChange;

    static int Rubies => OfflineLogic.RenamePrice(DBHelper.CurrentGameData);

    static string CurrentName => DBHelper.GetPlayer()?.username ?? "";

    /// <param name="onNameChange">Called after the attempt, whatever came of it.</param>
    public void Show(Action? onNameChange)
    {
        _onNameChange = onNameChange;
        txtName.Text = CurrentName == Texts.GuestName ? "" : CurrentName;
        Show();
        btnUpdate.Show(Cost);
    }

    public void OnClickUpdate()
    {
        if (NewName.Read(txtName, CurrentName) is not { } name) RemovePopup();
        else if (name != "") Buy(name).Forget("Changing the name");
    }

    /// <summary>Whether the player had yet to hear that he did not get a name, which he then does.</summary>
    public static bool TellOfRefusal()
    {
        if (DBHelper.State is not { refused_name: { Length: > 0 } name } state) return false;

        state.refused_name = "";
        DBHelper.SaveGameData();
        UIHeader.instance?.UpdateUI();
        string words = CurrentName == Texts.GuestName ? "Home/name_lost" : "Home/name_refused";
        PopupMessage.Show(Texts.Of(words, Markup.Neutral(name), Texts.PlayerName(CurrentName)), Texts.Of("Common/notice"));
        return true;
    }

    // The price changes while the new name is on its way, and the hint with it.
    protected override void OnCreate() => btnUpdate.Drawn += _ => m_FreeHint.SetActive(DBHelper.CurrentGameData.name_change_count < 1);

    static Deal Cost() => Rubies > 0 ? Price.Ruby(Rubies) : Price.Free;

    // Whoever does not want this one after all writes on.
    async Task Buy(string name)
    {
        if (!await SaleOf(name).Run(this)) await WriteOn(txtName);
    }

    Sale SaleOf(string name) => new(Cost, _ => Rename(name))
    {
        Name = $"{Texts.Of("Settings/name_change_title")}: {Markup.Neutral(name)}",
        Present = _ => Task.CompletedTask,
    };

    async Task<BaseResponse?> Rename(string name)
    {
        var answer = await new ServerCall().Send<ChangeNameResponse>(answered => APIHelper.ChangeName(name, answered));

        // The name was free a moment ago. Whether it is his, the server says only now.
        if (answer is not null) await AccountExit.SendEverything();
        TellOfRefusal();
        UIHeader.instance?.UpdateUI();
        if (!IsLive) return answer;

        _onNameChange?.Invoke();
        RemovePopup();
        return answer;
    }
}
