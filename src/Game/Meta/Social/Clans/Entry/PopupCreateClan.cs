/*
 * Collects name, description, entry level, kind of entry and emblem for a new clan and founds it
 * for rubies. The emblem comes back from PopupClanChooseAvatar as a message. DoCreateClan hands
 * the name, the price and DoAPICreateClan to ClanNaming; when that run yields false, the player is
 * sent back to the name field. After success the price is paid, the clan scene opens and
 * OnJoinClanSuccessful closes this popup.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Founds a clan. Its price is paid once the server has agreed.</summary>
public sealed class PopupCreateClan : ClanPopup<PopupCreateClan>
{
    const int UsualPrice = 500;
    const float ToastSeconds = 3;

    [Child] TextField m_ClanName = null!;
    [Child] TextField m_ClanDesc = null!;
    [Child] TextField m_ClanLevelRequirement = null!;
    [Child] Toggle m_ClanRequestSetting = null!;
    [Child] PriceButton m_BtnCreate = null!;
    [Child] Image m_IconImage = null!;

    int m_CreateClanPrice;
    string m_CurrentAva = Constants.DEFAULT_CLAN_AVATAR_NAME;

    /// <summary>
    /// Words and emblem are copied when the property is read, not when the action runs. Fill must
    /// follow Open, because Show empties the fields.
    /// </summary>
    public override Action Return
    {
        get
        {
            var (words, emblem) = (Fields.ConvertAll(static line => line.Text), m_CurrentAva);
            return () => Open().Fill(words, emblem);
        }
    }

    /// <summary>
    /// The order matters: Return stores the texts by position, and Fill puts them back the same
    /// way, as name, description and level.
    /// </summary>
    List<TextField> Fields => [m_ClanName, m_ClanDesc, m_ClanLevelRequirement];

    public override void Show()
    {
        base.Show();
        Fill(["", "", ""], Constants.DEFAULT_CLAN_AVATAR_NAME);
        m_BtnCreate.Show(Cost);
    }

    public void OnClickChooseAvatar() => PopupClanChooseAvatar.getInstance().Show(m_CurrentAva);

    public void OnClickCreateClan() => DoCreateClan().Forget("Founding a clan");

    protected override void OnCreate()
    {
        base.OnCreate();
        // Read once, so that the button, the check against the player's rubies, the fee sent and
        // the payment all use one number.
        m_CreateClanPrice = DBHelper.GetConfigInt("create_clan_price", UsualPrice);
        Heed(NotificationKey.OnJoinClanSuccessful, Hide);
        Messages.Observe(this, NotificationKey.OnChooseClanAvatar, OnChooseClanAvatar);
    }

    void Fill(List<string> words, string emblem)
    {
        foreach (var (field, text) in Fields.Zip(words)) field.Text = text;
        SetEmblem(emblem);
    }

    void OnChooseClanAvatar(Message message)
    {
        // A message without a name leaves the emblem as it is.
        if (message.Get<string>("icon_name") is { Length: > 0 } name) SetEmblem(name);
    }

    void SetEmblem(string name)
    {
        m_CurrentAva = name;
        m_IconImage.Picture = ClanEmblem.IconOf(name);
    }

    Deal Cost() => Price.Ruby(m_CreateClanPrice);

    async Task DoCreateClan()
    {
        if (!await IsOnline()) return;

        // Too few rubies bring up the toast but do not end the method: with 400 against a price of
        // 500, ClanNaming still runs and is given the Cost.
        if (DBHelper.CurrentGameData.ruby < m_CreateClanPrice) Toast.Show(Texts.Of("Clan/create_clan_not_enough_ruby"), ToastSeconds);
        if (!await ClanNaming.Of("Clan/create_clan_title", m_ClanName.Text, Cost, DoAPICreateClan).Run(this)) await WriteOn(m_ClanName);
    }

    async Task<BaseResponse?> DoAPICreateClan()
    {
        var request = new
        {
            clan_name = m_ClanName.Text,
            clan_desc = m_ClanDesc.Text,
            request_type = m_ClanRequestSetting.IsOn ? 1 : 0,
            request_level = ClanRoles.ReadLevel(m_ClanLevelRequirement.Text),
            create_fee = m_CreateClanPrice,
            clan_avatar_namecode = m_CurrentAva,
        };
        // Only an answer that carries a clan gets past this line, so a refused or failed call
        // costs nothing here.
        if (await Changing.Write<BaseClanResponse>(request, APIHelper.CreateNewClan) is not { data.clan: not null }) return null;

        var paid = OfflineLogic.PayForClan("create_clan", m_CreateClanPrice);
        PopupMessage.Show(Texts.Of("Clan/create_clan_success"));
        SceneClan.Open(SceneConfig.SCENE_HOME);
        Messages.Post(NotificationKey.OnJoinClanSuccessful);
        return paid;
    }
}
