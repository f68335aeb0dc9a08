/*
 * Turns a collected drop into its reward. DoCollected, which Fly calls once the drop is close to
 * the hero, checks the state, takes the drop off the field, plays its sound and hands the value to
 * Pay. Pay then chooses by kind whether the run's data, the battle, the popup queue or a
 * notification receives it.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Field;

// What each kind pays.
public sealed partial class ItemDropController
{
    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>Takes it off the field and pays, once.</summary>
    public void DoCollected()
    {
        // An item reward that is still falling is not active yet. Without a battle the drop stays
        // as it is, so a later call can still pay.
        if (!IS_ACTIVE || InGameManager.Battle is not { } battle) return;
        OneShot.Play(PickEffect, Position);
        // This sets the state to Gone before anything is paid, so a second call stops at the check
        // above.
        DoAnimCollected();
        PlaySound(SoundConfig.getInstance());
        Pay(battle, m_RewardData.value);
    }

    // The magnets sound as they pull.
    void PlaySound(SoundConfig sounds)
    {
        if (m_ItemDropType == ItemDropType.Meat) sounds.PlaySoundHealingPotion();
        else if (m_ItemDropType is ItemDropType.Chest or ItemDropType.GoldChest) sounds.PlaySoundLuckyWheelOpen();
        else if (m_ItemDropType == ItemDropType.EndlessGem) sounds.PlaySoundEndlessGem();
        else if (m_ItemDropType is not (ItemDropType.Magnet or ItemDropType.GoldMagnet)) sounds.PlaySoundGetItem();
    }

    void Pay(InGameBase battle, float value)
    {
        switch (m_ItemDropType)
        {
            case ItemDropType.Exp:
                RunData.CollectInGameEXP(value);
                battle.CollectEXPItem(value);
                break;
            case ItemDropType.Meat:
                RunData.m_CanSpawnEmergencyHP = true;
                battle.m_Hero.HealthPotionPickedUp();
                Explain(TutorialItem.HealingPotion, ref RunData.m_TutPotionCompleted);
                break;
            case ItemDropType.Magnet:
                RunData.m_CanSpawnEmergencyMagnet = true;
                battle.UseMagnet();
                Explain(TutorialItem.Magnet, ref RunData.m_TutMagnetCompleted);
                break;
            case ItemDropType.Bomb:
                battle.UseBomb();
                RunData.m_CanSpawnEmergencyBomb = true;
                Explain(TutorialItem.Bomb, ref RunData.m_TutBombCompleted);
                break;
            case ItemDropType.Chest:
                // Only queues the popup, with the chest's details as they were set when it was
                // dropped.
                RunData.EnqueueOrder(
                    PopupPerkType.PerkChest, new() { ["is_from_boss"] = m_ChestFromBoss, ["chest_number"] = m_ChestNumber });
                break;
            case ItemDropType.EndlessGem:
                // The gem's sort is what counts here, not its value. It is the last number that
                // SetImage accepted.
                IngameNotificationCenter.DefaultCenter.PostNotification(
                    NotificationKey.OnCollectEndlessGem, new Dictionary<string, object?> { ["gem_type"] = m_ItemNumType });
                break;
            case ItemDropType.Gold: RunData.CollectCoin(value); break;
            case ItemDropType.GoldChest: RunData.EnqueueOrder(PopupPerkType.PerkGoldChest); break;
            case ItemDropType.GoldMagnet: battle.UseGoldMagnet(); break;
            case ItemDropType.SeasonEventToken: RunData.CollectEventToken(value); break;
            // The cast drops the fraction: 2.9 pays 2, and 0.9 pays nothing.
            case ItemDropType.Ruby: RunData.m_GameReward.ruby += (int)value; break;
            case ItemDropType.Material or ItemDropType.ItemReward: RunData.CollectOffer(m_RewardData.ConvertToOfferData()); break;
        }
    }

    /// <summary>The first time that a player picks such a thing up, the hero says what it does.</summary>
    static void Explain(TutorialItem item, ref bool known)
    {
        if (known) return;
        // Being a ref, this marks the run data's own field, and does so even when there is no hero
        // to speak.
        known = true;
        InGameManager.Hero?.Teach(item);
    }
}
