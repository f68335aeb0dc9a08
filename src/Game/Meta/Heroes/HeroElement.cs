using Gildrun.Config;

namespace Gildrun.Meta.Heroes;

/// <summary>So many of an element, or of medals.</summary>
public sealed class HeroElement : Component
{
    [Child] Image m_ImgBorder = null!;
    [Child] Image m_ImgElement = null!;
    [Child] SceneObject m_CountGround = null!;
    [Child] Label m_TxtCount = null!;

    public void SetElement(int elementId, int count, bool hideCount) => Show(GameUtils.LoadElementImg(elementId), null, count, hideCount);

    public void SetMedal(int medal, bool hideCount) => Show(GameUtils.LoadMedalIcon(), GameUtils.LoadMedalBG(), medal, hideCount);

    void Show(Picture? picture, Picture? border, int count, bool hideCount)
    {
        m_ImgElement.Picture = picture;
        m_ImgBorder.Picture = border;
        m_ImgBorder.SetActive(border is not null);
        m_TxtCount.SetNumber(count);
        m_TxtCount.SetActive(!hideCount);
        m_CountGround.SetActive(count > 0 && !hideCount);
    }
}
