/*
 * Prices and carries out the training of the pet in Pet. OnClickSummonTrait checks materials and
 * free places, TrainUnlessMissed asks before a strong trait is replaced, and Train leaves the work
 * to OfflineLogic.DoSummonTrait, then announces the change and animates the filled places. The
 * counts of traits and locks are read from the cells in listTraitItem, so UpdateUI fills those
 * cells before it sets prices and buttons.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

// What a training costs, and the training itself.
public sealed partial class PopupPetTrait
{
    [Child] Label txtPrice = null!;
    [Child] Label txtSpecialPrice = null!;
    [Child] Button btnLock = null!;
    [Child] Button btnBuild = null!;
    [Child] SceneObject m_Price = null!;
    [Child] SceneObject btnMaxLv = null!;
    [Child] SceneObject m_OnlyLockedStay = null!;
    [Child] SceneObject m_WhyDearer = null!;
    [Child] Label txtBuildLevel = null!;
    [Child] ProgressBar m_Progress = null!;

    /// <summary>The training level of the pet.</summary>
    int Level => TraitUtils.GetTrainingLevel(Spent);

    /// <summary>
    /// A pet without an entry has spent 0.
    /// </summary>
    int Spent => DBHelper.State.training_pet_material_spend.GetValueOrDefault(Pet?.m_Uid ?? "");

    int Traits => listTraitItem.Count(item => item.IsActive);

    int Locks => listTraitItem.Count(item => item.IsActive && item.IsLocked);

    /// <summary>The places that a training fills: all that are open and not locked.</summary>
    List<int> FreePlaces =>
    [
        .. listTraitItem
            .Where(item => Level >= TraitUtils.GetUnlockLevel(item.Index) && !(item.IsActive && item.IsLocked))
            .Select(item => item.Index),
    ];

    /// <summary>
    /// Without the first test, a pet with no traits would count as all locked, since 0 equals 0.
    /// </summary>
    bool AreAllLocked => Traits > 0 && Locks == Traits;

    /// <summary>
    /// The number of locks is the index in the pet's price list: no lock takes entry 0, two locks
    /// take entry 2. Past the end of the list the price is 0.
    /// </summary>
    int ChangePrice => Pet is null ? 0 : TraitUtils.GetListTraitChangePrice(Pet.m_Uid).ElementAtOrDefault(Locks);

    bool IsAtTop => Level == DBHelper.GetListTraitRate().Count;

    bool IsPlaying => Array.Exists(listTraitItem, item => item.IsPlaying);

    public void OnClickSummonTrait()
    {
        // A click is ignored while cells still play the last training.
        if (Pet is not { } pet || IsPlaying) return;

        var state = DBHelper.State;
        int locks = Locks;
        // Only the first obstacle is shown, so a player short of both materials is told of the
        // training material. Each lock costs one special material.
        if (state.training_material < ChangePrice) Shortage.Show(Price.Of(RewardType.training_material, ChangePrice), UpdateUI);
        else if (state.training_special_material < locks) Shortage.Show(Price.Of(RewardType.training_special_material, locks), UpdateUI);
        else if (FreePlaces.Count == 0) Toast.Show(Texts.Of("Trait/all_trait_lock"), ToastSeconds);
        else TrainUnlessMissed(pet, locks).Forget("Training a pet");
    }

    /// <summary>Asks first if a strong trait would be drawn anew.</summary>
    async Task TrainUnlessMissed(PetModel pet, int locks)
    {
        // Locked traits are left out because the training does not touch them.
        string[] strong = [.. listTraitItem
            .Where(item => !item.IsLocked)
            .Select(item => item.Trait)
            .OfType<TraitModel>()
            .Where(trait => TraitUtils.IsStrong(trait, Level))
            .Select(trait => $"<b>{trait.rank}</b> · {TraitItem.Describe(trait)}")];
        string question = $"{string.Join('\n', strong)}\n\n{Texts.Of("Trait/lock_all_msg")}";
        // With no strong trait the question is skipped. IsLive is read after the wait, since the
        // popup may have gone while the player was deciding.
        if ((strong.Length == 0 || await PopupGiveUp.AskAsync(question, Texts.Of("Trait/summon"))) && IsLive) Train(pet, locks);
    }

    void Train(PetModel pet, int locks)
    {
        int level = Level;
        var answer = OfflineLogic.DoSummonTrait(pet.m_Uid, FreePlaces, [], [], [], locks, level, TraitUtils.Slots - locks);
        if (answer.success < 1)
        {
            // Other refusals end here without a toast, and nothing is posted or played.
            string? reason = answer.error_code switch
            {
                ErrorCode.TRAIT_NOT_ENOUGH_MATERIAL => "Trait/not_enough_material",
                ErrorCode.TRAIT_CHANGE_NULL => "Trait/all_trait_lock",
                _ => null,
            };
            if (reason is not null) Toast.Show(Texts.Of(reason), ToastSeconds);
            return;
        }
        Messages.Post(GameEvent.UPDATE_MONEY);
        Messages.Post(GameEvent.EVENT_RELOAD_PET, table: new Dictionary<string, object?> { ["uid"] = pet.m_Uid });
        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        // The keys of list_summon are used as indexes into listTraitItem, so only the places just
        // filled are animated.
        foreach (int place in answer.list_summon.Keys) listTraitItem[place].PlayAnimtion();
    }

    void UpdateUI()
    {
        if (!IsShowing()) return;

        ShowTraits();
        m_OnlyLockedStay.SetActive(Traits > 0);
        btnLock.Caption?.Term = AreAllLocked ? "Trait/unlock_all" : "Trait/lock_all";
        btnLock.Look = Traits > 0 ? "calm" : "off";
        ShowLevel();
        var state = DBHelper.State;
        int locks = Locks, price = ChangePrice;
        txtPrice.Text = AbbrevationUtils.HeldOf(state.training_material, price);
        txtSpecialPrice.Text = AbbrevationUtils.HeldOf(state.training_special_material, locks);
        txtSpecialPrice.Object.SetActive(locks > 0);
        bool isPaid = locks > 0 ? state.training_special_material >= locks : state.training_material >= price;
        btnBuild.Look = isPaid && FreePlaces.Count > 0 ? "go" : "off";
        btnBuild.Object.SetActive(!IsAtTop && Pet is not null);
        m_Price.SetActive(!IsAtTop && Pet is not null);
        m_WhyDearer.SetActive(!IsAtTop && Traits > 0);
        btnMaxLv.SetActive(IsAtTop);
    }

    void ShowTraits()
    {
        foreach (var item in listTraitItem)
        {
            // A place without a trait is shown as empty, and is told whether the pet's level is
            // still too low to open it.
            if (TraitUtils.GetTrait(Pet?.m_Uid, item.Index) is { } trait)
                item.SetTrait(trait, DBHelper.State.trait_locked.Contains(item.Index));
            else item.SetEmpty(Level < TraitUtils.GetUnlockLevel(item.Index));
        }
    }

    /// <summary>At the top the bar is full, and has no figures.</summary>
    void ShowLevel()
    {
        int level = Level;
        int start = DBHelper.GetStartRangeByLevel(level);
        // The width of this level's range, at least 1 so that the bar never divides by zero. With
        // a start of 30 and range ends of 30 and 50, 35 spent shows 5 / 20 and a bar at 0.25.
        int room = Math.Max(1, DBHelper.GetEndRangeByLevel(level) - DBHelper.GetEndRangeByLevel(level - 1));
        txtBuildLevel.Text = $"{Texts.Of("Trait/build_lv")} {level}";
        m_Progress.Value = IsAtTop ? 1 : (float)(Spent - start) / room;
        m_Progress.Caption?.Text = IsAtTop ? "" : $"{Spent - start} / {room}";
    }
}
