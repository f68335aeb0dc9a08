/*
 * Picks a display name from a fixed list, which is split into single words once, when the class is
 * first used. Nothing records which names were given out, so two players can get the same one.
 */
namespace Gildrun.Core;

/// <summary>Display names for players who came without one.</summary>
public static class RandomName
{
    /// <summary>
    /// Spaces and line breaks both separate names, so a name of two words would become two entries.
    /// Empty pieces, such as the one between '\r' and '\n', are removed, so no blank name can be
    /// drawn. A repeated name keeps an entry for each time it is written, as Lisa and Scott do.
    /// </summary>
    static readonly string[] s_Names = """
        James Mary Robert Patricia John Jennifer Michael Linda William Elizabeth David Barbara Richard Susan Joseph Jessica Thomas Sarah
        Charles Karen Christopher Nancy Daniel Lisa Matthew Betty Anthony Margaret Mark Sandra Donald Ashley Steven Kimberly Paul Emily
        Andrew Donna Joshua Michelle Kenneth Dorothy Kevin Carol Brian Amanda George Melissa Edward Deborah Ronald Stephanie Timothy
        Rebecca Jason Sharon Jeffrey Laura Ryan Cynthia Jacob Kathleen Gary Amy Nicholas Shirley Eric Angela Jonathan Helen Stephen Anna
        Larry Brenda Justin Pamela Scott Nicole Brandon Emma Benjamin Samantha Samuel Katherine Gregory Christine Frank Debra Alexander
        Rachel Raymond Catherine Patrick Carolyn Jack Janet Dennis Ruth Jerry Maria
        Tom Lisa Scott Jean Puck Robin Alice Merlin Arthur Gawain Tristan Isolde Ariel Oberon Viola Portia Sinbad Aladdin Gretel Hansel
        Huck Pip Nemo Ahab Bach Handel Haydn Mozart Chopin Liszt Brahms Verdi Grieg Elgar Holst Ravel Satie Bizet Mahler
        """.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    public static string GetName() => Dice.Pick(s_Names);
}
