using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>Training a pet: it learns new traits in every place that is not locked.</summary>
public sealed partial class PopupPetTrait : SingletonPopup<PopupPetTrait>
{
    const float ToastSeconds = 2, LockedToastSeconds = 3;

    [Child] PetPreview m_PetHolder = null!;
    [Child] Label m_PetName = null!;
    [Child] TraitItem[] listTraitItem = [];
    [Child] SceneObject btnLeft = null!;
    [Child] SceneObject btnRight = null!;
    [Child] SceneObject btnChange = null!;

    List<PetModel> m_Pets = [];

    /// <summary>The pet that trains; it stays chosen until another is.</summary>
    public PetModel? Pet { get; private set; }

    public override Action Return
    {
        get
        {
            string? uid = Pet?.m_Uid;
            return () => Open(uid);
        }
    }

    /// <summary>Of the two ways in, this one begins with a gift of weights.</summary>
    public override void Show()
    {
        OfflineLogic.TakeFirstWeights();
        Open(null);
    }

    public void Show(PetModel pet) => Open(pet.m_Uid);

    public void ChangePetByList(PetModel pet)
    {
        Pet = pet;
        LoadPet();
    }

    public void OnClickLeft() => Step(-1);

    public void OnClickRight() => Step(1);

    public void OnClickChangePet() => PopupPetChange.Open();

    public void OnClickTraitLevelDetails() => PopupPetTraitDetails.getInstance().Show(Level);

    public void OnClickLockedTrait() => Toast.Show(Texts.Of("Trait/locked_trait"), LockedToastSeconds);

    /// <summary>Locks every place, for all pets alike, or opens them all again.</summary>
    public void OnClickConfirm()
    {
        if (Traits > 0) SetLocks(!AreAllLocked, listTraitItem);
        else Toast.Show(Texts.Of("Trait/nothing_to_lock"), ToastSeconds);
    }

    protected override void OnCreate()
    {
        foreach (var (index, item) in listTraitItem.Index()) item.Begin(index, OnClickItem);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        foreach (var item in listTraitItem) item.Rest();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void Open(string? uid)
    {
        base.Show();
        m_Pets = PetUtils.GetListedPets();
        Pet = m_Pets.Find(pet => pet.m_Uid == uid) ?? m_Pets.FirstOrDefault();
        LoadPet();
    }

    void Step(int by)
    {
        int at = m_Pets.FindIndex(pet => pet.m_Uid == Pet?.m_Uid);
        if (at < 0) return;

        Pet = m_Pets[(at + by + m_Pets.Count) % m_Pets.Count];
        LoadPet();
    }

    void LoadPet()
    {
        foreach (var item in listTraitItem) item.Rest();
        m_PetName.Term = Pet is null ? "" : $"Pet/{Pet.m_Namecode}";
        m_PetHolder.SetPet(Pet);
        foreach (var button in new[] { btnLeft, btnRight, btnChange }) button.SetActive(m_Pets.Count > 1);
        UpdateUI();
    }

    void OnClickItem(TraitItem item)
    {
        if (!item.IsActive)
        {
            if (Level < TraitUtils.GetUnlockLevel(item.Index)) OnClickLockedTrait();
            return;
        }
        SetLocks(!item.IsLocked, item);
    }

    void SetLocks(bool isLocked, params TraitItem[] items)
    {
        DBHelper.Together(() =>
        {
            foreach (var item in items) DBHelper.State.SetTraitLock(item.Index, isLocked);
            DBHelper.SaveGameData();
            TaskCreator.AddTaskUpdateGameData();
        });
        UpdateUI();
        if (!isLocked) TellWhoElseLost([.. items.Select(item => item.Index)]);
    }

    // He thinks of the pet that he sees, but the next training of another draws these rows anew, too.
    void TellWhoElseLost(int[] places)
    {
        var (pet, dearest) = m_Pets.Where(pet => pet.m_Uid != Pet?.m_Uid)
            .SelectMany(pet => places.Select(place => (pet, Trait: TraitUtils.GetTrait(pet.m_Uid, place))))
            .OrderByDescending(learnt => learnt.Trait?.rank)
            .FirstOrDefault();
        if (dearest is not { } trait) return;

        Toast.Show(Texts.Of("Trait/unlocked_for_all", Texts.Of($"Pet/{pet.m_Namecode}"), TraitItem.Describe(trait)), LockedToastSeconds);
    }
}
