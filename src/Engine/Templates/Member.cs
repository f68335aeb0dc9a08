using System.Reflection;

namespace Gildrun.Engine;

/// <summary>A field, property or event that a template can set.</summary>
sealed class Member(MemberInfo info)
{
    const BindingFlags Shown = BindingFlags.Instance | BindingFlags.Public;

    static readonly Dictionary<Type, Dictionary<string, Member>> s_ByName = [];

    public MemberInfo Info { get; } = info;

    public Type Type { get; } = info switch
    {
        FieldInfo variable => variable.FieldType,
        PropertyInfo property => property.PropertyType,
        _ => ((EventInfo)info).EventHandlerType!,
    };

    public bool IsEvent => typeof(Delegate).IsAssignableFrom(Type);
    public bool CanRead => Info is FieldInfo or PropertyInfo { CanRead: true };

    /// <summary>The public members of a class that can be written. To ask for all members would have each method described and kept too.</summary>
    public static IEnumerable<Member> AllOf(Type type) =>
        type.GetProperties(Shown).Concat<MemberInfo>(type.GetEvents(Shown)).Concat(type.GetFields(Shown))
            .Where(IsSettable).Select(member => new Member(member));

    /// <summary>The member that an attribute means: whatever the letter case, and with or without its "m_".</summary>
    public static Member? Find(Type type, string name)
    {
        if (!s_ByName.TryGetValue(type, out var members))
        {
            s_ByName[type] = members = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
            foreach (var member in AllOf(type))
            {
                if (member.Info.GetCustomAttribute<WrittenAttribute>() is { } written) members[written.Name] = member;
                members.TryAdd(member.Info.Name, member);
            }
        }
        return members.GetValueOrDefault(name) ?? members.GetValueOrDefault($"m_{name}");
    }

    public object? Get(object owner) => Info is FieldInfo variable ? variable.GetValue(owner) : ((PropertyInfo)Info).GetValue(owner);

    /// <summary>Sets the value; a handler is added to those that are there.</summary>
    public void Set(object owner, object? value)
    {
        if (IsEvent && CanRead) value = Delegate.Combine((Delegate?)Get(owner), (Delegate?)value);
        switch (Info)
        {
            case FieldInfo variable: variable.SetValue(owner, value); break;
            case PropertyInfo property: property.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null); break;
            case EventInfo happening: happening.AddEventHandler(owner, (Delegate?)value); break;
        }
    }

    static bool IsSettable(MemberInfo member) => member switch
    {
        FieldInfo variable => !variable.IsInitOnly,
        PropertyInfo property => property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0,
        _ => member is EventInfo,
    };
}
