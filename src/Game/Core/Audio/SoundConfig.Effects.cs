/*
 * Gives each sound effect a named method, so that callers need no slot string. Most go to Play,
 * which looks the slot up under Sounds/, keeps the result, even a null, in m_Effects until
 * CheckReloadSounds, and has SoundManager play it once if effects are on. The others go to
 * PlaySparingly, which first checks m_QuietUntil and drops a call that comes too soon after the
 * last one let through for that slot. The methods return nothing, so a caller gets no Voice with
 * which to stop a sound.
 */
namespace Gildrun.Core;

public sealed partial class SoundConfig
{
    /// <summary>A blade that flies through a crowd would ring without end.</summary>
    const float ClangsApart = 0.15f;

    // Buttons and popups
    public void PlaySoundClick() => Play("sfx_click");
    /// <summary>
    /// SoundButton.PlayFor picks this for a locked or grey control, before it looks at the
    /// control's own sound type.
    /// </summary>
    public void PlaySoundRefuse() => Play("sfx_refuse");
    public void PlaySoundChat() => Play("sfx_chat");
    /// <summary>
    /// SoundButton.PlayFor also uses this for controls of type Tab, so another slot here would be
    /// heard on those tabs too.
    /// </summary>
    public void PlaySoundPopup() => Play("sfx_popup");
    public void PlaySoundTabIngame() => Play("sfx_tab_ingame");
    public void PlaySoundPopupSetting() => Play("sfx_ig_popup_setting");
    public void PlaySoundBuy() => Play("sfx_btn_buy");
    public void PlaySoundClaimReward() => Play("sfx_claim_reward");
    public void PlaySoundPowerUp() => Play("sfx_power_up");
    public void PlaySoundLevelUpAccount() => Play("sfx_level_up_account");
    public void PlaySoundUnlockNewHero() => Play("sfx_unlock_new_hero");
    public void PlaySoundStarFX() => Play("sfx_star_fx");

    // Home features
    public void PlaySoundTalentIdle() => Play("sfx_talent_idle");
    public void PlaySoundTalentCollected() => Play("sfx_talent_collected");
    public void PlaySoundUpgradeEquipment() => Play("sfx_level_up_equipment");
    public void PlaySoundOpenShopChest() => Play("sfx_shop_open_chest");
    /// <summary>
    /// Plays once in spite of its name: Play passes isLoop as false, so the sound lasts no longer
    /// than its clip unless it is called again.
    /// </summary>
    public void PlaySoundOpenShopChestLoop() => Play("sfx_shop_open_chest_loop");
    public void PlaySoundSpinSlot() => Play("sfx_spin_slot");

    // Battle flow and drops
    public void PlaySoundMissionComplete() => Play("sfx_mission_complete");
    public void PlaySoundMissionFail() => Play("sfx_mission_fail");
    public void PlaySoundHugeWave() => Play("sfx_huge_wave");
    public void PlaySoundBossWave() => Play("sfx_boss_wave");
    /// <summary>
    /// The volume goes through Play to SoundManager unchanged; left out, it is 1.
    /// </summary>
    public void PlaySoundPopupPerk(float volume = 1) => Play("sfx_popup_perk", volume);
    public void PlaySoundCountdown() => Play("sfx_countdown");
    public void PlaySoundCountdownEnd() => Play("sfx_countdown_end");
    /// <summary>
    /// Keeps the default gap of 0.08 seconds of real time: coins at 5.00, 5.05 and 5.10 sound at
    /// the first and the third. The second is dropped, not queued, and does not lengthen the gap.
    /// </summary>
    public void PlaySoundCoinCollect() => PlaySparingly("sfx_coin_collect");
    public void PlaySoundMagnet() => Play("sfx_magnet");
    public void PlaySoundHealingPotion() => Play("sfx_heal");
    public void PlaySoundGetItem() => PlaySparingly("sfx_getItem");
    /// <summary>
    /// Hits and deaths keep separate times in m_QuietUntil, so a hit just before does not swallow
    /// the sound of a death.
    /// </summary>
    public void PlaySoundEnemyHit() => PlaySparingly("sfx_enemy_hit");
    public void PlaySoundEnemyDie() => PlaySparingly("sfx_enemy_die");
    public void PlaySoundHeroHurt() => Play("sfx_hero_hurt");
    public void PlaySoundFenceBite() => Play("sfx_fence_bite");
    public void PlaySoundHeroDie() => Play("sfx_hero_die");
    public void PlaySoundBossDie() => Play("sfx_boss_die");
    public void PlaySoundLuckyWheelOpen() => Play("sfx_lucky_wheel_open");
    public void PlaySoundLuckyWheelShow(float volume = 1) => Play("sfx_lucky_wheel_show", volume);
    public void PlaySoundLuckyWheelIdle() => Play("sfx_lucky_wheel_idle");
    public void PlaySoundLuckyWheelPick() => Play("sfx_lucky_wheel_pick");
    public void PlaySoundLuckyWheelCollect() => Play("sfx_lucky_wheel_collect");

    public void PlaySoundDefenseHit() => PlaySparingly("sfx_defense_hit");

    // The endless tower
    public void PlaySoundTowerShot() => PlaySparingly("sfx_tower_shot");
    public void PlaySoundEndlessGem() => Play("sfx_gem");
    public void PlaySoundHeroSwap() => Play("sfx_hero_swap");
    public void PlaySoundNextFloor() => Play("sfx_next_floor");

    // The arena
    public void PlaySoundVersus() => Play("sfx_versus");
    public void PlaySoundRoundStart() => Play("sfx_round_start");
    public void PlaySoundRoundWon() => Play("sfx_round_won");
    public void PlaySoundRoundLost() => Play("sfx_round_lost");

    // Season-event mini-games
    public void PlaySoundSpinWheel() => Play("sfx_spin_wheel");
    public void PlaySoundLotteryTicketIdle() => Play("sfx_lottery_ticket_idle");
    public void PlaySoundLotteryTicketPick() => Play("sfx_lottery_ticket_pick");
    public void PlaySoundSlotMachineSpin() => Play("sfx_slot_machine_spin");
    public void PlaySoundSlotMachineCollect() => Play("sfx_slot_machine_collect");
    public void PlaySoundReelStop() => Play("sfx_reel_stop");
    public void PlaySoundJackpot() => Play("sfx_jackpot");
    /// <summary>
    /// Has no minimum gap, so no tick is dropped for coming too soon; the caller sets the pace.
    /// </summary>
    public void PlaySoundRingTick() => Play("sfx_ring_tick");

    // The dice board
    public void PlaySoundDiceRoll() => Play("sfx_dice_roll");
    public void PlaySoundDiceStep() => Play("sfx_dice_step");
    public void PlaySoundDiceLap() => Play("sfx_dice_lap");

    // The digging board
    public void PlaySoundDig() => PlaySparingly("sfx_dig");
    public void PlaySoundGraveCrack() => PlaySparingly("sfx_grave_crack");
    public void PlaySoundSleeperWake() => PlaySparingly("sfx_sleeper_wake");
    public void PlaySoundGateOpen() => Play("sfx_gate_open");

    // The ball game
    public void PlaySoundBallBounce() => PlaySparingly("sfx_ball_bounce");
    /// <summary>
    /// Balls that come home within 0.08 seconds of the last one let through share its sound.
    /// </summary>
    public void PlaySoundBallHome() => PlaySparingly("sfx_ball_home");

    // Whack-a-mole
    public void PlaySoundMoleHitted() => Play("sfx_mole_hitted");
    public void PlaySoundBoom() => Play("sfx_boom");
    /// <summary>
    /// A slot apart from the sfx_countdown of PlaySoundCountdown, so replacing one clip leaves the
    /// other as it is.
    /// </summary>
    public void PlaySoundCountdownSeconds() => Play("sfx_count_down_seconds");
    public void PlaySoundCountdownStart() => Play("sfx_count_down_start");
    /// <summary>
    /// Fixed at a fifth of the volume that Play uses by default.
    /// </summary>
    public void PlaySoundHammer() => Play("sfx_hammer", 0.2f);
    public void PlaySoundAppear1() => Play("sfx_mole_appear_1");
    public void PlaySoundAppear2() => Play("sfx_mole_appear_2");
    public void PlaySoundAppearBoom() => Play("sfx_mole_appear_boom");
    public void PlaySoundTimeUp() => Play("sfx_time_up");

    // Weapons, perk skills and pets
    public void PlaySoundCrossbow() => Play("sfx_crossbow");
    public void PlaySoundMagicStaff() => Play("sfx_magic_staff");
    /// <summary>
    /// The second variant is a slot of its own, which the caller chooses. Play does not search for
    /// numbered clips as Tunes does for music, nor does it draw one at random.
    /// </summary>
    public void PlaySoundMagicStaff2() => Play("sfx_magic_staff2");
    public void PlaySoundOldSword() => Play("sfx_old_sword");
    public void PlaySoundOldSword2() => Play("sfx_old_sword2");
    public void PlaySoundIronMace() => Play("sfx_iron_mace");
    public void PlaySoundIronMace2() => Play("sfx_iron_mace2");
    public void PlaySoundSwordOfLight() => Play("sfx_sword_of_light");
    public void PlaySoundSwordOfLight2() => Play("sfx_sword_of_light2");
    public void PlaySoundDemonScythe() => Play("sfx_demon_scythe");
    public void PlaySoundDemonScytheSpin() => Play("sfx_demon_scythe_spin");
    public void PlaySoundShadowBlade() => Play("sfx_shadow_blade");
    public void PlaySoundAxe() => Play("sfx_axe");
    public void PlaySoundAxe2() => Play("sfx_axe2");
    /// <summary>
    /// Uses the longer gap: impacts at 10.00, 10.10 and 10.20 seconds ring at the first and the
    /// third. With the default of 0.08 all three would ring.
    /// </summary>
    public void PlaySoundAxeImpact() => PlaySparingly("sfx_axe_impact", ClangsApart);
    public void PlaySoundBoomerang() => Play("sfx_boomerang");
    public void PlaySoundBoomerang2() => Play("sfx_boomerang2");
    public void PlaySoundBrick() => Play("sfx_brick");
    public void PlaySoundBrick2() => Play("sfx_brick2");
    /// <summary>
    /// Has the same gap as the axe but is timed under its own slot, so a chakram and an axe may
    /// ring together.
    /// </summary>
    public void PlaySoundChakramImpact() => PlaySparingly("sfx_chakram_impact", ClangsApart);
    public void PlaySoundDrake() => Play("sfx_drake");
    public void PlaySoundFrostDrake() => Play("sfx_frost_drake");
    public void PlaySoundVaporizerDrake() => Play("sfx_vaporizer_drake");
    public void PlaySoundMagicBall() => Play("sfx_magic_ball");
    public void PlaySoundMagicBall2() => Play("sfx_magic_ball2");
    public void PlaySoundMagicBallImpact() => Play("sfx_magic_ball_impact");
    public void PlaySoundMjolnir() => Play("sfx_mjolnir");
    public void PlaySoundMysticalArrow() => Play("sfx_mystical_arrow");
    public void PlaySoundMysticalArrow2() => Play("sfx_mystical_arrow2");
    public void PlaySoundTorch() => Play("sfx_torch");
    public void PlaySoundTorchImpact() => Play("sfx_torch_impact");
    public void PlaySoundPumpkinFire() => Play("sfx_pumpkin_fire");
    public void PlaySoundPumpkinImpact() => Play("sfx_pumpkin_impact");
    public void PlaySoundPumpkinImpactEvo() => Play("sfx_pumpkin_impact_evo");
    public void PlaySoundSantaBombGift() => Play("sfx_santa_bomb_gift");
    public void PlaySoundFrostStaffBullet() => Play("sfx_frost_staff_bullet");
    public void PlaySoundFrostStaffImpact() => Play("sfx_frost_staff_impact");
    public void PlaySoundCandyFrenzy() => Play("sfx_candy_frenzy");
    public void PlaySoundCandyFrenzyGingerman() => Play("sfx_candy_frenzy_gingerman");
    public void PlaySoundDragonBuster() => Play("sfx_dragon_buster");
    /// <summary>
    /// Timed apart from its impact, which has its own slot, so a quick burst thins out both without
    /// one silencing the other.
    /// </summary>
    public void PlaySoundFirecracker() => PlaySparingly("sfx_firecracker");
    public void PlaySoundFirecrackerImpact() => PlaySparingly("sfx_firecracker_impact");
    public void PlaySoundEyeLaser() => Play("sfx_eye_laser");
    public void PlaySoundClone() => PlaySparingly("sfx_clone");
    public void PlaySoundPetFaint() => Play("sfx_pet_faint");
    public void PlaySoundPetRescue() => Play("sfx_pet_rescue");
    /// <summary>
    /// PlaySparingly passes no volume on, so this and the other spaced sounds play at 1; a quieter
    /// one would need a new parameter there.
    /// </summary>
    public void PlaySoundCannon() => PlaySparingly("sfx_cannon");
    public void PlaySoundBats() => Play("sfx_bats");
}
