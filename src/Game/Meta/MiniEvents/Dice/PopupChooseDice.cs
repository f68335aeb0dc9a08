using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Has the player pick the face of a die, each with the square that it leads to. It remembers the last pick.</summary>
public sealed class PopupChooseDice : SingletonPopup<PopupChooseDice>
{
    const int NoFace = -1;

    [Child] SceneObject[] choosingOutline = [];
    [Child] MonopolySlot[] m_Ahead = [];
    [Child] Button btnChoose = null!;

    Action<int>? onClickChooseDice;
    int currentNumber = NoFace;

    public void Show(MonopolyBoard board, Action<int> callback)
    {
        onClickChooseDice = callback;
        int from = DBHelper.State.mini_event_monopoly_data.current_slot;
        foreach (var (place, slot) in m_Ahead.Index()) slot.SetSlot(board[from + place + 1]);
        Show();
        UpdateUI();
    }

    public void OnClickDice(int number)
    {
        if (number is >= 1 and <= 6) currentNumber = number;
        UpdateUI();

        // By keys and pad the next press confirms.
        Focus.Selected = btnChoose;
    }

    public void OnClickChoose()
    {
        if (currentNumber == NoFace) return;

        Hide();
        onClickChooseDice?.Invoke(currentNumber);
    }

    void UpdateUI()
    {
        foreach (var (place, outline) in choosingOutline.Index()) outline.SetActive(place == currentNumber - 1);
        btnChoose.Interactable = currentNumber != NoFace;
    }
}
