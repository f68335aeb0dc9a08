/*
 * Turns lines, already split into words, into changes of one rig, made in place. Take chooses by
 * the first word and hands any it doesn't know to a ClipReader on the same rig. Order counts: a
 * move needs its bone to be there, and a later bone line for that name undoes the move.
 */
using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Reads the lines that make a skeleton and its motions.</summary>
public sealed class RigReader(Rig rig)
{
    readonly ClipReader m_Clips = new(rig);

    public void Take(string[] words)
    {
        switch (words[0])
        {
            case "bone": BoneWithPicture(words); break;
            case "place": Bone(words); break;
            case "slot": Slot(words[1], words[2], !words.Contains("off")); break;
            case "move": Move(words[1], words[2]); break;
            case "aim": rig.Aims.Add(new(words[1], words[2])); break;
            case "reach": rig.Reaches.Add(new(words[1], words[2], words[3], words[4], words.ElementAtOrDefault(5))); break;
            default: m_Clips.Take(words); break;
        }
    }

    /// <summary>bone NAME PARENT x,y; a bone that is there already is put anew, and its picture on top.</summary>
    void BoneWithPicture(string[] words)
    {
        Bone(words);
        Slot(words[1], words[1], shown: true);
    }

    void Bone(string[] words)
    {
        rig.Bones.RemoveAll(bone => bone.Name == words[1]);
        rig.Bones.Add(new(words[1], words[2], ArtReader.Point(words[3])));
    }

    void Slot(string name, string bone, bool shown)
    {
        // Taking a slot out and adding it again puts it at the end of the list, so a repeated slot
        // is drawn on top.
        rig.Slots.RemoveAll(slot => slot.Name == name);
        rig.Slots.Add(new(name, bone, shown));
    }

    void Move(string name, string by)
    {
        var index = rig.Bones.FindIndex(bone => bone.Name == name);
        if (index < 0) throw new FormatException($"{rig.Name} has no bone {name}");
        // Keeps the bone's index. Moves add up, as each starts from the place that the last one
        // left.
        rig.Bones[index] = rig.Bones[index] with { At = rig.Bones[index].At + ArtReader.Point(by) };
    }
}
