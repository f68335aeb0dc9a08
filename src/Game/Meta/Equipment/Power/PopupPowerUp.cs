using System.Numerics;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The equipment scene's notice of power: a banner out of a pool, which burns when the power has risen.</summary>
public sealed class PopupPowerUp : Component
{
    const float StaySeconds = 1;
    const float PunchScale = 2.5f;
    const float PunchSeconds = 0.2f;

    [Child] Label txtPower = null!;
    [Child] Label txtDiff = null!;
    [Child] SimpleAnim simpleAnim = null!;
    [Child] LogoAnim logoAnim = null!;
    [Child] SceneObject valueHolder = null!;
    [Child] SceneObject m_PlainGround = null!;

    static Template Pattern => Template.Load("Prefabs/UI/Equipment/PopupPowerUp")!;

    public static void InitTrashMan()
    {
        if (TrashMan.recycleBinFor(Pattern) is null) TrashMan.manageRecycleBin(new TrashManRecycleBin(Pattern));
    }

    public static PopupPowerUp? getInstance() => TrashMan.spawn<PopupPowerUp>(Pattern);

    /// <param name="showLogoAnim">The banner unrolls first.</param>
    public void Show(float power, float diff, bool showLogoAnim)
    {
        bool isGain = diff > 0;
        if (isGain) SoundConfig.getInstance().PlaySoundPowerUp();
        txtPower.Text = power.ToStringScientific();
        txtDiff.Text = (isGain ? "+" : diff < 0 ? "-" : "") + MathF.Abs(diff).ToStringScientific();
        txtDiff.Color = PopupPowerDelicate.ColorOf(diff);
        simpleAnim.Object.SetActive(isGain || showLogoAnim);
        m_PlainGround.SetActive(!isGain && !showLogoAnim);
        simpleAnim.OnAnimEvent = Punch;
        simpleAnim.ShowAnim();
        if (showLogoAnim) logoAnim.ShowAnim("appear_level_up_hero", HideMe);
        else
        {
            simpleAnim.SetRepeatAnim(simpleAnim.animName);
            Later.CallInRealTime(StaySeconds, HideMe, Object);
        }
    }

    public void HideMe() => TrashMan.despawn(Object);

    void Punch()
    {
        Tween.KillAll(valueHolder);
        valueHolder.LocalScale = new Vector2(PunchScale);
        valueHolder.ScaleTo(1, PunchSeconds).InRealTime();
    }
}
