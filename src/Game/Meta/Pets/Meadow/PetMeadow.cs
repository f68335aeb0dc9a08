using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>
/// The lawn on which the pets stroll: a little world of its own, seen through a camera. It costs nothing while it is hidden.
/// </summary>
[Requires(typeof(Image))]
public sealed class PetMeadow : Component
{
    const int MostPets = 10;
    const int PlacesTried = 12;
    const float StrollSpeed = 0.5f;

    /// <summary>Far from anything else that a camera sees.</summary>
    static readonly Vector2 s_Place = new(0, 9000);

    /// <summary>How many units of the interface are one of the world.</summary>
    public float unitsPerMeter = 138;

    /// <summary>Markers over the corners of the room in which feet may stand.</summary>
    [Child] Rect m_Lawn = null!;

    readonly List<BasePetController> m_IdlePetControllers = [];
    readonly Queue<DBPlayerPetItem> m_Coming = [];
    SceneObject m_PetEnvironmentContainer = null!;
    TextureCamera m_EnviromentCamera = null!;
    bool m_HaveChangePet = true;

    public IReadOnlyList<BasePetController> Pets => m_IdlePetControllers;

    /// <summary>Where the pets may stand.</summary>
    public Area Lawn { get; private set; }

    /// <summary>The player's pets may be others since the last visit.</summary>
    public void NoteChange() => m_HaveChangePet = true;

    /// <summary>Brings other pets after a change, and lets the same stand elsewhere without one.</summary>
    public void UpdatePets()
    {
        FitView();
        if (m_HaveChangePet) Gather();
        m_HaveChangePet = false;
        m_IdlePetControllers.ForEach(Stroll);
    }

    protected override void OnCreate()
    {
        m_PetEnvironmentContainer = new SceneObject(nameof(PetMeadow)) { Position = s_Place };
        m_EnviromentCamera = new SceneObject("Camera", m_PetEnvironmentContainer).GetOrAdd<TextureCamera>();
        m_EnviromentCamera.Background = Color.Clear;
    }

    protected override void OnEnable()
    {
        m_PetEnvironmentContainer.Show();
        Screen.Resized += UpdatePets;
    }

    protected override void OnDisable()
    {
        Screen.Resized -= UpdatePets;
        m_PetEnvironmentContainer.Hide();
    }

    protected override void OnDestroy() => m_PetEnvironmentContainer.Destroy();

    // One a frame, so that the page opens at once.
    protected override void OnFrame()
    {
        if (m_Coming.TryDequeue(out var row) && DBHelper.GetPetModelByUid(row) is { } pet) Add(pet);
    }

    void FitView()
    {
        Layouts.Rebuild();
        var view = Object.GetOrAdd<Image>();
        m_EnviromentCamera.Size = view.Rect.Size;
        m_EnviromentCamera.HalfHeight = view.Rect.Height / 2 / unitsPerMeter;
        view.Picture = m_EnviromentCamera.Picture;

        var middle = (m_Lawn.CanvasCenter - view.Rect.CanvasCenter) / unitsPerMeter;
        Lawn = Area.Around(middle, m_Lawn.Size / unitsPerMeter);
    }

    /// <summary>The first place's pet is with the hero; of the others, up to ten come.</summary>
    void Gather()
    {
        foreach (var pet in m_IdlePetControllers) pet.Object.Destroy();
        m_IdlePetControllers.Clear();
        m_Coming.Clear();

        string withHero = DBHelper.GetPlayerEquipment().pet_main;
        var rows = DBHelper.GetListPlayerPet().FindAll(pet => PetUtils.IsListed(pet) && pet.uid != withHero);
        for (int count = 0; count < MostPets && rows.Count > 0; count++)
        {
            int drawn = Dice.Range(0, rows.Count);
            m_Coming.Enqueue(rows[drawn]);
            rows.RemoveAt(drawn);
        }
    }

    void Add(PetModel pet)
    {
        if (GameUtils.LoadPrefabPet(pet.m_Namecode)?.Instantiate<BasePetController>(m_PetEnvironmentContainer) is not { } figure) return;

        figure.SetStat(pet);
        figure.m_SkeletonAnim.Halo = 0;
        m_IdlePetControllers.Add(figure);
        Stroll(figure);
    }

    void Stroll(BasePetController pet)
    {
        pet.Object.LocalPosition = FreePlace(pet);
        pet.SetIdleStateMachine(StrollSpeed, Lawn.Min.X, Lawn.Min.Y, Lawn.Max.X, Lawn.Max.Y);
        pet.InitializeIdlePet();
        pet.ActivateIdleState();
    }

    /// <summary>Of a few places on the lawn, the one that is farthest from the other pets.</summary>
    Vector2 FreePlace(BasePetController newcomer)
    {
        var others = m_IdlePetControllers.FindAll(pet => pet != newcomer).ConvertAll(pet => pet.Object.LocalPosition);
        return Enumerable.Range(0, PlacesTried)
            .Select(_ => Lawn.At(new Vector2(Dice.Value, Dice.Value)))
            .MaxBy(place => others.Count == 0 ? 0 : others.Min(other => Vector2.DistanceSquared(place, other)));
    }
}
