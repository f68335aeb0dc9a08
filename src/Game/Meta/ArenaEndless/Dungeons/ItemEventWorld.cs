using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Net;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The card of an event's own world, which opens once a chapter as hard is cleared.</summary>
public sealed class ItemEventWorld : Component
{
    [Child] Image m_Picture = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject pRewardHolder = null!;
    [Child] SceneObject btnStartEvent = null!;
    [Child] Label txtStamina = null!;
    [Child] Label txtLock = null!;

    int m_World;

    public void SetWorld(DBWorldConfig world)
    {
        m_World = world.index;
        int chapter = EventUtils.GetChapterAsHard(world);
        bool isOpen = UserData.IsWorldComplete(chapter);
        m_Picture.Picture = GameUtils.LoadImage($"Images/World/{world.name_code}");
        txtName.Term = $"Home/WORLD_{world.index}";
        OfferMgr.ShowReturnList(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(world.rewards), pRewardHolder, hide_text: true);
        btnStartEvent.SetActive(isOpen);
        txtStamina.SetNumber(APIHelper.PriceOf($"{world.type}_stamina"));
        txtLock.SetActive(!isOpen);
        txtLock.SetTerm("Home/world_clear_first", chapter);
    }

    public void ClickPlay() => SceneHome.ClickStartEvent(m_World);
}
