/*
 * Lets the player pick a place by darkening the screen except for holes over the place buttons,
 * which are found in the scene by name. Its own buttons are laid over those holes and follow them
 * every late frame. A press closes the popup and hands the remembered pet, with the slot, to
 * PetHelper.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>Asks for the place of a pet: all is dark but the places that the player has.</summary>
public sealed class PopupPetEquip : SingletonPopup<PopupPetEquip>
{
    static readonly string[] s_Names = ["DeployBtn", "DeployBtn2", "DeployBtn3"];

    [Child] Veil m_Veil = null!;
    [Child] Button[] btnMask = [];

    readonly List<Rect> m_Places = [];
    PetModel m_Pet = new();

    public static bool IS_EQUIPPING_PET => IsOpen;

    public void Show(PetModel pet)
    {
        m_Pet = pet;
        Show();
        m_Places.Clear();
        // The first place needs no purchase, so one additional slot gives two names, DeployBtn and
        // DeployBtn2.
        var owned = s_Names.Take(1 + PetUtils.GetAdditionalPetSlot());
        m_Places.AddRange(owned.Select(name => SceneObject.FindActive(name)?.Get<Rect>()).OfType<Rect>());
        m_Veil.Holes = [.. m_Places];
        foreach (var (place, button) in btnMask.Index()) button.SetActive(place < m_Places.Count);
        Follow();
    }

    public void ClickButtonAction() => Choose(PetSlot.main);

    public void ClickButtonAction2() => Choose(PetSlot.main_2);

    public void ClickButtonAction3() => Choose(PetSlot.main_3);

    public void ClickClose() => RemovePopup();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        for (int place = 0; place < m_Places.Count; place++)
        {
            // A place that is no longer live is skipped, and its button stays where it was last
            // put.
            if (m_Places[place].IsLive) MyUtils.FitTo(btnMask[place].Rect, m_Places[place]);
        }
    }

    void Choose(PetSlot slot)
    {
        RemovePopup();
        PetHelper.PerformActionPet(m_Pet, PopupEquipmentAction.Equip, slot);
    }
}
