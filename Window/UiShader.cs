/*
 * Holds the shader sources of the interface: one vertex part, one fragment part that three
 * programs share, and a short one for plain faces. The lines put before the shared part decide
 * which textures it names, and the version has to stay the very first. A vertex's first number
 * picks the branch: 1 a picture from the shapes, 2 a plate, 4 a letter; 3, 5 and the textures
 * exist only in Complete, and elsewhere they come out empty. Its last number changes the finished
 * colour: 1 makes it grey, 2 takes its alpha so that it only adds light, 3 fills its outline with
 * the paint.
 */
namespace Window;

/// <summary>One program for pictures, plates and letters, so that they share a draw call. What each vertex is, it says itself.</summary>
internal static class UiShader
{
    /// <summary>
    /// The locations are those that UiBuffer.SetAttributes fills, and the names going out are those
    /// the fragment parts read, so each pair changes together. Positions are in units of the
    /// screen, counted from the lower left: 400 of 1600 becomes -.5. Depth passes through
    /// unchanged, so it must already lie between -1 and 1. The numbers were bytes and arrive
    /// divided by 255: a 4 comes as 4 / 255, and the fragment part multiplies and rounds it back to
    /// 4. For letters, a second number of 51 means no swelling, since .2 * .25 - .05 is 0.
    /// </summary>
    public const string Vertex = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 vertexPlace;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 numbers;
        layout(location = 4) in float depth;
        uniform vec2 screen;
        out vec2 place;
        out vec4 paint;
        out vec4 kind;
        void main()
        {
            place = vertexPlace;
            paint = colour;
            kind = numbers;
            gl_Position = vec4(position / screen * 2.0 - 1.0, depth, 1.0);
        }
        """;

    /// <summary>Most sheets need no more than plates, icons and letters.</summary>
    public const string Ordinary = "#version 330\n" + Fragment;

    /// <summary>Also knows large icons, textures of the game's own and Asian letters. Drawing in software looks at every texture named, needed or not.</summary>
    public const string Complete = "#version 330\n#define COMPLETE\n" + Fragment;

    /// <summary>For large plates and frames.</summary>
    public const string Faces = "#version 330\n#define FACES\n" + Fragment;

    /// <summary>Large faces without any picture.</summary>
    public const string Plain = """
        #version 330
        in vec4 paint;
        out vec4 shown;
        void main()
        {
            shown = vec4(paint.rgb * paint.a, paint.a);
        }
        """;

    /// <summary>Everything ends with its alpha multiplied in.</summary>
    private const string Fragment = """
        in vec2 place;
        in vec4 paint;
        in vec4 kind;
        uniform sampler2D shapes;
        #ifndef FACES
        uniform sampler2D letters;
        #endif
        #ifdef COMPLETE
        uniform sampler2D picture;
        uniform float drawn;
        uniform sampler2D asianLetters;
        #endif
        out vec4 shown;

        // Leans to the sharper level: icons are drawn a little smaller than they are stored.
        const float sharper = -.35;
        const vec3 ink = vec3(28.0, 39.0, 51.0) / 255.0;

        vec4 plate(vec4 part)
        {
            // How much of white, the own colour and ink each pixel takes; the rest is the face with its light.
            float face = max(part.a - part.r - part.g - part.b, 0.0);
            float light = kind.y * .5 - .125;
            return vec4(vec3(part.r) + paint.rgb * part.g + ink * part.b + mix(paint.rgb, vec3(1.0), light) * face, part.a) * paint.a;
        }

        vec4 letter(sampler2D page, float pixelsPerEm)
        {
            vec2 size = vec2(textureSize(page, 0)) / pixelsPerEm;
            vec2 across = dFdx(place) * size;
            vec2 up = dFdy(place) * size;
            float pixels = inversesqrt(max(.5 * (dot(across, across) + dot(up, up)), 1e-9));
            float swell = kind.y * .25 - .05;
            // An outline stands where it is and once more a little lower.
            float drop = kind.z * .25;
            float inside = max(texture(page, place).r, texture(page, place - vec2(0.0, drop / size.y)).r);
            float distance = (inside * 255.0 - 128.0) / 127.0 * .175;
            return vec4(paint.rgb, 1.0) * (paint.a * clamp((distance + swell) * pixels + .5, 0.0, 1.0));
        }

        void main()
        {
            int what = int(kind.x * 255.0 + .5);
            vec4 tint = vec4(paint.rgb * paint.a, paint.a);
            vec4 result = vec4(0.0);
            #ifndef FACES
            if (what == 4)
            {
                result = letter(letters, 40.0);
            }
            else
            #endif
            if (what <= 2 && what > 0)
            {
                vec4 part = texture(shapes, place, sharper);
                result = what == 2 ? plate(part) : part * tint;
            }
            #ifdef COMPLETE
            else if (what == 3)
            {
                result = texture(picture, place, sharper) * tint;
            }
            else if (what == 5)
            {
                result = letter(asianLetters, 32.0);
            }
            else
            {
                // What a camera drew stands on its head, and its alpha means something else: people leave none.
                vec4 own = texture(picture, vec2(place.x, mix(place.y, 1.0 - place.y, min(drawn, 1.0))));
                // On a clear ground it is as one would think, and the colours are multiplied already.
                own.a = drawn > 2.5 ? own.a : drawn > 1.5 ? 1.0 - own.a : max(own.a, drawn);
                result = vec4(drawn > 2.5 ? own.rgb : own.rgb * own.a, own.a) * tint;
            }
            #endif
            int look = int(kind.w * 255.0 + .5);
            if (look == 1)
                result.rgb = vec3(dot(result.rgb, vec3(.299, .587, .114)));
            else if (look == 2)
                result.a = 0.0;
            else if (look == 3)
                result.rgb = paint.rgb * result.a;
            shown = result;
        }
        """;
}
