/*
 * Presents unlocked or evolved heroes as a row of dancing figures, with texts chosen by the popup
 * type. Show fills the popup and keeps the action for the button, which ClickOk runs. ShowAsync
 * wraps this in a task that the button completes with true.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.UI;

/// <summary>The great moment after heroes were unlocked or evolved: they dance on a stand until the player goes on.</summary>
public sealed class PopupUnlockHero2 : SingletonPopup<PopupUnlockHero2>
{
    const float HeroesApart = 150;
    const float RoomInHeroes = 1.8f;

    [Child] Label txtLabel = null!;
    [Child] Label txtHeroName = null!;
    [Child] Rating star = null!;
    [Child] SceneObject heroStand = null!;
    [Child] PosedFigure m_Dancer = null!;
    [Child] Label lbButton = null!;

    Action? m_Next;

    public enum PopupType { UnlockHero, EvolveHero }

    /// <summary>Ends when the player has pressed the button.</summary>
    public static Task<bool> ShowAsync(PopupType type, List<DBPlayerHero> heroes)
    {
        var popup = getInstance();
        var pressed = new Answer<bool>(popup, fallback: false);
        popup.Show(type, () => pressed.Give(true), heroes);
        return pressed.Task;
    }

    public void Show(PopupType type, Action? nextAction, params List<DBPlayerHero> heroes)
    {
        Show();
        m_Next = nextAction;
        bool isNew = type == PopupType.UnlockHero;
        txtLabel.Text = Texts.Of(isNew ? "unlock_hero" : "evolve_success");
        lbButton.Text = Texts.Of(isNew ? "claim" : "ok");
        txtHeroName.Text = string.Join(", ", heroes.Select(NameOf)).ToUpperInvariant();
        // Several heroes share one rating, taken from the first; an empty list or an evolve of 0
        // still shows one star.
        star.Value = Math.Max(1, heroes.FirstOrDefault()?.evolve ?? 0);
        // Clears the dancers of an earlier showing, which would otherwise stand among the new
        // ones.
        heroStand.DestroyChildren();
        foreach (var (index, hero) in heroes.Index()) LoadCharacter(hero, index, heroes.Count);
        SoundConfig.getInstance().PlaySoundUnlockNewHero();
    }

    public void ClickOk()
    {
        // The popup is removed before the action runs, so whatever the action opens does not meet
        // this one still standing. The rating prompt comes last.
        RemovePopup();
        m_Next?.Invoke();
        if (PopupRate.IsNext) PopupRate.ShowRate();
    }

    static string NameOf(DBPlayerHero hero) => LanguageUtils.GetLocalizeShort(hero.hero_name_code, LanguageCategory.Hero);

    void LoadCharacter(DBPlayerHero hero, int index, int count)
    {
        // One hero keeps full size; more shrink to share the width, two to 0.9 and three to 0.6.
        float room = MathF.Min(1, RoomInHeroes / count);
        var dancer = m_Dancer.Object.Copy(heroStand);
        dancer.Show();
        // Centres the row on the stand: three heroes stand at -90, 0 and 90, two at -67.5 and
        // 67.5.
        dancer.LocalPosition = new Vector2((index - (count - 1) / 2f) * HeroesApart * room, 0);
        dancer.LocalScale = new Vector2(room);
        dancer.Get<PosedFigure>()?.Present(hero.hero_name_code);
    }
}
