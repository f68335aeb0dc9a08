using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A card of a perk choice: the stars that the pick would add blink, and light up for good when it is taken.</summary>
public sealed partial class ItemPerk : PerkFace
{
    const float TurnSeconds = 0.24f, BlinkSeconds = 0.5f, StarSeconds = 0.1f, RestSeconds = 0.35f;
    const float ChosenScale = 1.08f, FadeSeconds = 0.15f, PassedOpacity = 0.2f;
    const ItemRarity LeastShownStone = ItemRarity.Epic;

    [Child] CardTurn m_Turn = null!;
    [Child] Group m_Look = null!;
    [Child] Rating m_AppliedStars = null!;
    [Child] SceneObject m_NewPerkText = null!;
    [Child] SceneObject m_LvUpText = null!;
    [Child] SceneObject? m_Key = null;
    [Child] SceneObject m_KeyOnPad = null!;
    [Child] SceneObject m_SuperGradient = null!;
    [Child] Image m_AlchemyStone = null!;

    int m_NewStars;

    /// <summary>Told of a tap on the card.</summary>
    public Action<ItemPerk>? m_OnClickPerk { get; set; }

    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>Lies face down, and turns up after the delay.</summary>
    public void SetPerk(PerkModel perk, float delayAnim)
    {
        var held = PerkUtils.Held(perk.m_PerkName);
        bool isWhole = RunData.ComesWhole(perk);
        int filled = isWhole ? PerkUtils.MostStars : Math.Min(held?.currentStacking ?? 0, PerkUtils.MostStars);
        int after = Math.Min(filled + RunData.m_PerkLvUpPerAttempt, PerkUtils.MostStars);

        Object.Settle();
        this.Show();
        SetPerk(perk, after, filled);
        if (isWhole && perk.HasLevels()) Info?.Term = $"{perk.InfoTerm(after)}_max";
        m_NewPerkText.SetActive(held is null && perk.m_Category != PerkCategory.Supply);
        m_LvUpText.SetActive(held is not null && perk.HasLevels());
        m_SuperGradient.SetActive(perk.IsEvolved);
        ShowStone(perk.m_PerkName);
        UpdateArenaBtnStatus();
        Blink(after, perk.HasLevels() ? after - filled : 0);

        Tween.KillAll(m_Look.Object);
        Tween.KillAll(m_Turn.Object);
        m_Look.Opacity = 1;
        m_Turn.Angle = 180;
        m_Turn.TurnTo(0, TurnSeconds).Delayed(delayAnim);
    }

    /// <summary>Shows its face at once.</summary>
    public void TurnUp() => Tween.CompleteAll(m_Turn.Object);

    /// <summary>For one that the hero gets together with the others: the arrows lead past it, and it has no key.</summary>
    public void LeaveNoChoice()
    {
        var button = Object.GetOrAdd<Button>();
        (button.Focusable, button.Keys) = (false, []);
        m_Key?.Hide();
        m_Key = null;
    }

    public void ShowInfo(bool isShow) => Info?.SetActive(isShow);

    public void OnClickPerk() => m_OnClickPerk?.Invoke(this);

    /// <summary>The card is taken. Answers how many seconds that is worth watching.</summary>
    public float PlayAnimClick()
    {
        HideRerolls();
        Object.ScaleTo(ChosenScale, FadeSeconds).Eased(Ease.OutBack).InRealTime();
        return Shine();
    }

    /// <summary>Lights its new stars for good.</summary>
    public float Shine()
    {
        TurnUp();
        Tween.KillAll(m_AppliedStars.Object);
        m_AppliedStars.Opacity = 0;
        m_AppliedStars.FadeTo(1, StarSeconds * m_NewStars).InRealTime();
        return StarSeconds * m_NewStars + RestSeconds;
    }

    /// <summary>Another card is taken.</summary>
    public void PassOver() => m_Look.FadeTo(PassedOpacity, FadeSeconds).InRealTime();

    // Keys take a card at once; by pad it is marked first.
    protected override void OnFrame()
    {
        bool isByPad = Controls.Device == InputDevice.Pad;
        m_Key?.SetActive(!isByPad);
        m_KeyOnPad.SetActive(isByPad && Focus.IsShown && Focus.Selected?.Object == Object);
    }

    protected override void OnDisable() => Tween.KillAll(m_AppliedStars.Object);

    void Blink(int after, int newStars)
    {
        Tween.KillAll(m_AppliedStars.Object);
        m_NewStars = newStars;
        m_AppliedStars.Value = newStars > 0 ? after : 0;
        m_AppliedStars.Opacity = 1;
        if (newStars > 0) m_AppliedStars.FadeTo(0, BlinkSeconds).Eased(Ease.InQuad).Looped(swing: true).InRealTime();
    }

    void ShowStone(PerkType perk)
    {
        var stone = RunData.ListEquippedAlchemyStone.Find(stone => stone.m_PerkName == perk);
        var grade = (ItemRarity)(stone?.m_Rarity ?? 0);
        m_AlchemyStone.Picture = grade >= LeastShownStone ? GameUtils.LoadAlchemyStoneImage(stone?.m_NameCode ?? "", grade) : null;
    }
}
