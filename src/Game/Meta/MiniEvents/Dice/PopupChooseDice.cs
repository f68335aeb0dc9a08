using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Has the player pick the face of a die. It remembers the last pick.</summary>
public sealed class PopupChooseDice : SingletonPopup<PopupChooseDice>
{
    const int NoFace = -1;

    [Child] SceneObject[] choosingOutline = [];
    [Child] Button btnChoose = null!;

    Action<int>? onClickChooseDice;
    int currentNumber = NoFace;

    public void Show(Action<int> callback)
    {
        onClickChooseDice = callback;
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
