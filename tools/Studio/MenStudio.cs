using OrvoFootball.Desktop;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Tools.Studio;

/// <summary>Men on a patch of grass in any light, to look at them and to take pictures.</summary>
sealed class MenStudio : IDisposable {
    readonly Shader ground;
    readonly Dictionary<(int, string, int), UniformManager> uniforms = [];
    readonly Wardrobe wardrobe;
    readonly World world;

    /// <summary>Up close, men are drawn as the menus show them.</summary>
    internal MenStudio(bool isNear = false) {
        string folder = Content.FindFolder();
        var host = new Host(Path.GetTempPath(), folder, () => DateTime.UnixEpoch, () => { }) {
            LogTo = Console.Error.WriteLine
        };
        world = new World(host, 1, _ => { }, new Dictionary<string, Action<Scene>>());
        var library = Directory.GetFiles(Path.Combine(folder, "motion"), "*.txt")
            .Order(StringComparer.Ordinal)
            .Select(file => (Path.GetFileName(file), File.ReadAllText(file)));
        Motions = new([.. library, ("stills", MenStills.Poses)]);
        Players = new(Motions.Skeleton) { Shadows = shadows };
        wardrobe = new(isNear ? 2 : 1, hasFolds: !isNear);
        ground = Shaders.Load("the ground", GroundVertex, GroundFragment);
    }

    internal Motions Motions { get; }
    internal PlayersView Players { get; }
    readonly FootSpots spots = new();
    readonly SunMap shadows = new();

    internal Light Light { get; set; } = Light.Day;
    internal bool HasGround { get; set; } = true;
    /// <summary>Side of the square that has shadows, in units. The men around the ball fit into 24.</summary>
    internal float Reach { get; set; } = 24;
    internal bool CastsShadows { get; set; } = true;
    /// <summary>Whether edges are smooth, as in all but the lowest quality.</summary>
    internal bool IsSmooth { get; set; } = true;
    internal Func<Man, Detail> Detail { get; set; } = _ => Desktop.Detail.High;

    /// <summary>A team's uniform by its name, "HOME" or "AWAY", with this number on it.</summary>
    internal UniformManager Uniform(int team, string name, int number) {
        if (uniforms.TryGetValue((team, name, number), out var known)) return known;
        var bundle = world.Content.Open($"teamuniforms/team_{team}")
            ?? throw new ArgumentException($"Team {team} has no uniforms.");
        var config = bundle.LoadAll<string>()
            .Select(text => UniformConfig.FromText(text, (_, _) => true))
            .FirstOrDefault(u => u?.UniformSetName == name)
            ?? throw new ArgumentException($"Team {team} has no uniform '{name}'.");
        var worn = uniforms[(team, name, number)] = new();
        worn.SetSkinTone(3);
        worn.SetHelmet(config, bundle.Load<Picture>("helmets_" + config.HelmetName)!);
        worn.SetPants(bundle.Load<Picture>("pants_" + config.PantName)!);
        var jersey = bundle.Load<Picture>("jerseys_" + config.JerseyName)!;
        worn.SetJersey(config, jersey, "", number, UniformAssetType.TEMP);
        return worn;
    }

    /// <summary>A uniform of the custom pieces with this number, in three colors.</summary>
    internal UniformManager Pieces(int number) {
        Engine.Color first = Engine.Color.FromBytes(10, 124, 186);
        Engine.Color second = Engine.Color.FromBytes(240, 190, 40);
        Engine.Color third = Engine.Color.White;
        Picture Piece(string kind, int of) {
            string name = kind == "Pants" ? kind : kind.TrimEnd('s');
            var masks = world.Content.Open("custom_" + kind.ToLowerInvariant())!;
            var mask = masks.Load<Picture>($"{name} {(number - 1) % of + 1:00}")!;
            var colored = TextureUtility.Colored(mask, first, second, third, Engine.Color.Black);
            return TextureUtility.ScaleTexture(colored, 512, 512);
        }
        var config = new UniformConfig { NumberFontIndex = $"{number * 2 % 39}" };
        config.SetNumberFillColor(third);
        config.SetNumberOutlineColor1(true, Engine.Color.Black);
        var worn = new UniformManager();
        worn.SetSkinTone(3);
        worn.SetHelmet(config, Piece("Helmets", 20));
        worn.SetPants(Piece("Pants", 15));
        worn.SetJersey(config, Piece("Jerseys", 20), "", 10 + number, UniformAssetType.TEMP);
        return worn;
    }

    /// <summary>A man in a key pose, turned by this many degrees. At 0 he faces toward larger z.</summary>
    internal Man Man(string pose, Vector3 at, float degrees, UniformManager uniform, float inches = 75,
        float pounds = 215) {
        var figure = new Figure(Motions.Skeleton);
        figure.SetPose(Motions.Pose(pose) ?? throw new ArgumentException($"There is no pose '{pose}'."));
        return new(figure, at, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180),
            Build.Of(inches, pounds), wardrobe.Of(uniform));
    }

    /// <summary>A man in the current pose of a moving body.</summary>
    internal Man Man(Figure figure, float degrees, UniformManager uniform, float pounds) =>
        new(figure, default, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180),
            Build.Of(75, pounds), wardrobe.Of(uniform));

    /// <summary>A body that moves by these parameters. Its time passes with <see cref="Pass"/>.</summary>
    internal Animator Animate(ReadOnlySpan<(string Parameter, float Value)> orders) {
        var body = new Animator(new Node(), world.Motions, "player") { MovesNode = false };
        foreach (var (parameter, value) in orders) {
            // Integer parameters, such as the request for a motion, have whole values.
            if (value == (int)value) body.SetInteger(Animator.Id(parameter), (int)value);
            else body.SetFloat(Animator.Id(parameter), value);
        }
        return body;
    }

    internal void Pass() => world.Frame();

    /// <summary>Poses the men and draws their shadows into a texture. Must run before a picture is begun.</summary>
    internal void Prepare(ReadOnlySpan<Man> men, Vector3 around) {
        Players.Pose(men);
        var details = new Detail[men.Length];
        if (CastsShadows) shadows.Cast(around, Reach, Light, shader => Players.DrawPlain(shader, details));
        else shadows.Clear();
    }

    internal void Draw(ReadOnlySpan<Man> men, in ViewPoint view, int width, int height) {
        using var pass = new FieldPass(view, width, height);
        if (HasGround) {
            DrawGround();
            spots.Draw(men);
        }
        Detail[] details = new Detail[men.Length];
        for (int i = 0; i < men.Length; i++) details[i] = Detail(men[i]);
        Players.Draw(men, view, Light, details);
    }

    /// <summary>
    /// A picture of the men as in a match. With more samples it is drawn larger and scaled down, for smoother edges.
    /// </summary>
    internal Image Render(ReadOnlySpan<Man> men, in ViewPoint view, Vector3 around, int width, int height, Color back,
        int samples = 1) {
        using var target = new FieldTarget(width * samples, height * samples, IsSmooth && samples == 1);
        Prepare(men, around);
        target.Begin(back);
        Draw(men, view, width, height);
        target.End();
        var picture = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.ImageFlipVertical(ref picture);
        if (back.A == 255) Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8);
        if (samples > 1) Raylib.ImageResize(ref picture, width, height);
        return picture;
    }

    void DrawGround() {
        Rlgl.DrawRenderBatchActive();
        Raylib.BeginShaderMode(ground);
        shadows.Show(ground);
        Raylib.SetShaderValueTexture(ground, Raylib.GetShaderLocation(ground, "depths"), shadows.Texture);
        Raylib.SetShaderValue(ground, Raylib.GetShaderLocation(ground, "sun"), Light.SunColor * Light.Sun.Y,
            ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(ground, Raylib.GetShaderLocation(ground, "sky"), Light.Sky, ShaderUniformDataType.Vec3);
        Rlgl.Begin(DrawMode.Quads);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-60, -60), (60, -60), (60, 60), (-60, 60)])
            Rlgl.Vertex3f(x, 0, z);
        Rlgl.End();
        Raylib.EndShaderMode();
    }

    public void Dispose() {
        wardrobe.Dispose();
        world.Dispose();
        Players.Dispose();
        shadows.Dispose();
        spots.Dispose();
        Raylib.UnloadShader(ground);
    }

    const string GroundVertex = """
        #version 330
        in vec3 vertexPosition; uniform mat4 mvp; out vec2 at;
        void main() { at = vertexPosition.xz; gl_Position = mvp * vec4(vertexPosition, 1.); }
        """;

    const string GroundFragment = "#version 330\n" + SunMap.Glsl + """

        in vec2 at; uniform vec3 sun, sky; out vec4 color;
        void main() {
            vec3 place = vec3(at.x, 0., at.y);
            float dark = max(shaded(0, place, 0.), 0.);
            if (sunTiles[0].z < .5)
                dark = .25 * (dark + max(shaded(1, place, 0.), 0.) + max(shaded(2, place, 0.), 0.)
                    + max(shaded(3, place, 0.), 0.));
            float lit = shadowSettings.x > 0. ? 1. - dark : 1.;
            vec3 grass = mix(vec3(.023, .052, .015), vec3(.050, .104, .029), step(.5, fract(at.y / 4.8)));
            if (abs(fract(at.y / 2.4 + .5) - .5) * 2.4 < .053) grass = vec3(.62);
            vec3 c = grass * (sun * lit + sky * (.55 + .45 * lit)) * 1.02;
            color = vec4(pow(c * (2.51 * c + .03) / (c * (2.43 * c + .59) + .14), vec3(1. / 2.2)), 1.);
        }
        """;
}
