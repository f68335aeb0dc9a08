using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Rewards;

/// <summary>The picture of a hero's passive skill, as a button.</summary>
public sealed class IconPassiveSkill : Component
{
    public HeroModel? heroModel;
    public Action<HeroModel>? OnClickPassiveSkill;

    [Child] Image imageIcon = null!;

    public void SetHero(HeroModel hero)
    {
        heroModel = hero;
        imageIcon.Picture = GameUtils.LoadPassiveSkillSprite(hero);
    }

    public void OnClick()
    {
        if (heroModel is { } hero) OnClickPassiveSkill?.Invoke(hero);
    }
}
