using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Asks once before something is given up that cannot be had back. What keeps it is the way on, and answers the back key.</summary>
public sealed class PopupGiveUp : MessageBox<PopupGiveUp>
{
    Answer<bool>? m_Answer;

    /// <summary>Whether the player gives it up. While one question is open, another is declined.</summary>
    /// <param name="question">Names what would be lost, and says what that costs.</param>
    /// <param name="verb">What the red button does, in the word of the button that asks.</param>
    /// <param name="keep">What the other answer is called, where "Keep" does not fit.</param>
    public static Task<bool> AskAsync(string question, string verb, string? keep = null)
    {
        if (IsOpen) return Task.FromResult(false);

        var popup = getInstance();
        var answer = popup.m_Answer = new();
        popup.ShowWith2Btns(
            question, Texts.Of("Common/give_up_title", verb), (verb, () => popup.Give(true)), (keep ?? Texts.Of("Common/keep"), null),
            ButtonPosition.Right, disableHide: false, leaves: ButtonPosition.Left);
        return answer.Task;
    }

    protected override void OnDisable() => m_Answer?.Give(false);

    // Whoever asked goes on inside the answer, and may ask the next question.
    void Give(bool isGivenUp)
    {
        var answer = m_Answer;
        m_Answer = null;
        RemovePopup();
        answer?.Give(isGivenUp);
    }
}
