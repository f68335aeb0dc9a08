using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Startup;

namespace Gildrun.UI;

/// <summary>The bar of balances across the top. There is one for the whole game; a scene that wants it shows it.</summary>
public sealed partial class UIHeader : Component
{
    const float CountSeconds = 0.6f;

    // Needs no reset: ending the game destroys the object, and a destroyed one counts as none.
    static UIHeader? s_Instance;

    [Child] SceneObject m_Root = null!;
    [Child] SceneObject m_PanelStamina = null!;
    [Child] SceneObject m_BelowStamina = null!;
    [Child] SceneObject m_PanelGold = null!;
    [Child] SceneObject m_PanelRune = null!;
    [Child] SceneObject m_PanelClanToken = null!;
    [Child] CountingLabel m_LbGold = null!;
    [Child] CountingLabel m_LbDiamond = null!;
    [Child] CountingLabel m_LbRune = null!;
    [Child] SceneObject m_PanelRevive = null!;
    [Child] Label txtReviveCount = null!;
    [Child] Label m_LbClanToken = null!;
    [Child] UIUserInfo m_UIUserInfo = null!;
    [Child] ProgressBar expBar = null!;

    Action? m_OnClickAvatar;

    /// <summary>The header if there is one, shown or not; asking makes none.</summary>
    public static UIHeader? instance => s_Instance != null ? s_Instance : null;

    public bool isShow => m_Root.Active;

    /// <summary>The header; a new one is hidden.</summary>
    public static UIHeader getInstance()
    {
        if (instance is { } live) return live;

        s_Instance = Template.Load(nameof(UIHeader))?.Instantiate().Get<UIHeader>();
        s_Instance?.Hide();
        return s_Instance ?? throw new InvalidOperationException("The header's template makes no header");
    }

    public static void ForceHide() => instance?.Hide();

    public void Show()
    {
        bool inClan = Scenes.Current == SceneConfig.SCENE_GUILD;
        m_PanelClanToken.SetActive(inClan);
        m_PanelGold.SetActive(!inClan);
        m_PanelRune.Hide();
        m_PanelStamina.SetActive(!inClan);
        m_BelowStamina.SetActive(!inClan);

        // Filled while it is still hidden, so that it arrives with the true amounts instead of counting up to them.
        UpdateUI();
        m_Root.Show();
        UpdateCountFx();
        CheckGainStamina();
    }

    public void Hide()
    {
        m_Root.Hide();
        SetOverPopups(false);
    }

    /// <summary>Reads the player anew; amounts that have changed count to their new value.</summary>
    public void UpdateUI() => Log.Guard("Refreshing the header", Refresh);

    public void UpdateClanTokenText(int token) => m_LbClanToken.SetNumber(token);

    /// <summary>Runes take the place of stamina.</summary>
    public void ShowRune(bool is_show)
    {
        m_PanelRune.SetActive(is_show);
        m_PanelStamina.SetActive(!is_show);
    }

    public void OnClickAvatar() => m_OnClickAvatar?.Invoke();

    public void ClickLevel()
    {
        string words = Texts.Of("Home/tooltip_level", ExpNeeded(DBHelper.CurrentGameData));
        PopupTooltip.getInstance().ShowInfo(words, expBar.Object);
    }

    public void goToShopGold() => GoToShop(ShopCategory.Gold, HomeTarget.ShopGold);

    public void goToShopGem() => GoToShop(ShopCategory.Ruby, HomeTarget.ShopRuby);

    protected override void OnCreate() => CountFXManager.getInstance().Sent += AwaitCoins;

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        Scenes.Unloaded += LeaveScene;
        PopupManager.Shown += MakeWay;
        PopupManager.Hidden += Return;
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        Scenes.Unloaded -= LeaveScene;
        PopupManager.Shown -= MakeWay;
        PopupManager.Hidden -= Return;
    }

    static long ExpNeeded(DBGameData gameData) => DBHelper.GetXPLevel(Math.Max(gameData.level, 1));

    static void GoToShop(ShopCategory category, string fromElsewhere)
    {
        if (Scenes.Current is SceneConfig.SCENE_HOME or SceneConfig.SCENE_SHOP or SceneConfig.SCENE_EQUIPMENT) ShopDoor.EnterFromPopup(category);
        else SceneHome.Open(Scenes.Current, fromElsewhere);
    }

    void Refresh()
    {
        if (DBHelper.GetPlayer() is null || DBHelper.GetGameData() is not { } gameData) return;

        m_UIUserInfo.UpdateUI();
        m_LbGold.CountTo(Arrived(CountType.Gold, gameData.gold), CountSeconds);
        m_LbDiamond.CountTo(Arrived(CountType.Ruby, gameData.ruby), CountSeconds);
        m_LbRune.CountTo(gameData.data.rune, CountSeconds);
        m_PanelRevive.SetActive(gameData.revive > 0);
        txtReviveCount.SetNumber(gameData.revive);

        float share = ExpNeeded(gameData) is > 0 and var needed ? (float)gameData.exp / needed : 1;
        if (isShow) expBar.Follow(share);
        else expBar.Value = share;
        SetStamina(gameData);
    }

    // The actions belong to the screens that have just ended.
    void LeaveScene(string _)
    {
        Hide();
        m_ListTitle.Clear();
        ClearButtonBack();
        m_OnClickAvatar = null;
        HoldBack(null);
        m_Promises.Clear();
        ShowUserInfo();
    }
}
