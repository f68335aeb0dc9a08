using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// Out of health it does not die: it waits under a bubble until its hero comes for it.
public sealed partial class BasePetController
{
    /// <summary>Ends it for good, so that no hero can raise it. In a battle it only ever faints.</summary>
    public void Die()
    {
        if (!IS_ALIVE) return;
        Deactivate();
        ShowFainted(false);
        IS_ALIVE = false;
        m_CurrentState = PetState.Die;
    }

    void Faint()
    {
        if (!IS_ALIVE || IS_FAINTED) return;
        Deactivate();
        IS_FAINTED = true;
        SoundConfig.getInstance().PlaySoundPetFaint();
        ShowFainted(true);
        m_Rescuer.EnterRescueState();
        DoFaintAnimation();
        if (!InGameManager.IsPVP()) m_Hero.Teach(TutorialItem.Pet);
    }

    void ShowFainted(bool isShown)
    {
        m_PetDieBubble.SetActive(isShown);
        m_Navigator.SetActive(isShown);
        m_Rescuer.Object.SetActive(isShown);
    }
}
